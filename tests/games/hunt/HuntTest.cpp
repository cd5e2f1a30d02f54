#include "game_host/DeliveredGame.h"

#include "engine/render/Animator.h"
#include "engine/render/Camera.h"
#include "games/hunt/enemies/EnemyCollection.h"
#include "games/hunt/enemies/TargetEnemyChecker.h"
#include "games/hunt/levels/ChangeLevelStateSystem.h"
#include "games/hunt/levels/EffectControl.h"
#include "games/hunt/levels/LevelStateView.h"
#include "games/hunt/levels/ScoreManager.h"
#include "games/hunt/RegisterHunt.h"
#include "games/hunt/scope/DevicePlayerController.h"
#include "games/hunt/scope/ScopeNotes.h"
#include "games/hunt/scope/ScopeProgress.h"
#include "games/hunt/scope/ScopeViews.h"
#include "games/hunt/scope/ShootSystem.h"
#include "games/hunt/tools/JsonUtilityHelper.h"

namespace games::hunt {

using engine::Object;

/// What happens to dragons and points, without the scene.
class HuntTest : public game_host::GameTest {
protected:
    EnemyCollection* enemies = nullptr;

    void SetUp() override {
        GameTest::SetUp();
        MountContent();
        StartGame();
        game_host::ApplicationManager::Instance().Player().Init();
        game_host::ApplicationManager::Instance().Configs().LoadConfigs();
        Object& dragon = Add("originals", false).AddChild("dragon");
        dragon.Add<EnemyControl>();
        dragon.AddChild("model").Add<engine::Animator>();
        Object& registry = Add("registry", false);
        enemies = &registry.Add<EnemyCollection>();
        enemies->enemyTemplates = {&dragon};
        registry.SetActive(true);
    }

    void Enter() {
        Frames(1);
        session.SetStatus(records::EGameStatus::STARTED);
        Status().OnGameEntered();
    }
    static float Points() { return game_host::ApplicationManager::Instance().Player().Model().Points(); }
};

TEST_F(HuntTest, ADragonComesBackWhole) {
    auto& control = Add("hit").Add<HitEffectControl>();
    auto& level = Add("level").Add<LevelState>();
    level.KillingDelay = 1;
    Object& effect = engine::World::Get().FindObject("originals")->AddChild("fold");
    effect.Add<CompressionEffect>();
    level.HitEffect = &effect;
    Enter();
    for (bool isInterrupted : {false, true}) {
        control.OnLevelStateChanged(&level);
        control.OnEffectsChanged();
        EnemyControl* dragon = enemies->GetEnemy();
        Object* model = dragon->ModelRootTransform();
        control.PlayEffect(dragon);
        Frames(4);
        EXPECT_NE(model->Parent(), &dragon->GetObject()) << "the effect has it";
        if (isInterrupted) { // another weapon: its effects replace those that still play
            control.OnLevelStateChanged(&level);
            control.OnEffectsChanged();
        }
        Frames(8);
        EXPECT_TRUE(enemies->EnemyList().empty());
        ASSERT_EQ(enemies->GetEnemy(), dragon);
        ASSERT_EQ(dragon->ModelRootTransform(), model);
        EXPECT_EQ(model->Parent(), &dragon->GetObject());
        EXPECT_EQ(model->transform.Scale(), glm::vec3(1));
        enemies->RemoveEnemy(dragon);
    }
}

TEST_F(HuntTest, AnOldEffectLeavesDragonsAloneThatAreBack) {
    auto& control = Add("hit").Add<HitEffectControl>();
    LevelState* levels[2];
    for (auto& level : levels) {
        level = &Add("level").Add<LevelState>();
        level->KillingDelay = 1.5;
        Object& effect = engine::World::Get().FindObject("originals")->AddChild("fold");
        effect.Add<CompressionEffect>();
        level->HitEffect = &effect;
    }
    Enter();
    control.OnLevelStateChanged(levels[0]);
    control.OnEffectsChanged();
    EnemyControl* first = enemies->GetEnemy();
    control.PlayEffect(first);
    Frames(20);
    ASSERT_EQ(enemies->GetEnemy(), first) << "it is back";
    EnemyControl* second = enemies->GetEnemy();
    control.OnLevelStateChanged(levels[1]); // its effects wait for the new weapon
    control.PlayEffect(second);
    Frames(4);
    EXPECT_EQ(first->ModelRootTransform()->Parent(), &first->GetObject());
    EXPECT_EQ(first->ModelRootTransform()->transform.Scale(), glm::vec3(1));
}

TEST_F(HuntTest, WhoWasHitEscapesNoMore) {
    auto& control = Add("hit").Add<HitEffectControl>();
    auto& end = Add("behind the mountains").Add<TargetEnemyChecker>();
    enemies->EnemyDestroyed.Add(engine::Callback<>([this] { enemies->GetEnemy(); }));
    Enter();
    EnemyControl* dragon = enemies->GetEnemy();
    auto& body = dragon->GetObject().Add<engine::BoxCollider>();
    control.PlayEffect(dragon);
    end.OnTriggerEnter(body);
    EXPECT_FALSE(dragon->IsFlying()) << "it isn't the next one";
    Frames(2);
    EXPECT_TRUE(dragon->IsFlying()) << "and only then comes back";
    end.OnTriggerEnter(body);
    EXPECT_EQ(enemies->EnemyList().size(), 1);
}

TEST_F(HuntTest, EscapesLeaveADebt) {
    auto& score = Add("score").Add<ScoreManager>();
    Enter();
    int counted = 0;
    Game().Managers().Achieves().OnPointsAdded.Add({&score, [&](int points) { counted += points; }});
    score.OnEnemyKilled();
    EXPECT_EQ(Points(), 10);
    EXPECT_EQ(counted, 10);
    for (int i = 0; i < 20; ++i)
        score.OnEnemyEscaped();
    EXPECT_EQ(Points(), 0);
    score.OnEnemyKilled();
    EXPECT_EQ(Points(), 0);
    score.OnEnemyKilled();
    EXPECT_EQ(Points(), 10);
}

TEST_F(HuntTest, TheNextInLineBecomesTheTarget) {
    Enter();
    auto *first = enemies->GetEnemy(), *second = enemies->GetEnemy(), *third = enemies->GetEnemy();
    EXPECT_EQ(enemies->FirstEnemy(), first);
    enemies->ChangeFirstEnemy(third); // it flew into the scope
    EXPECT_EQ(enemies->FirstEnemy(), third);
    EnemyControl* told = nullptr;
    enemies->FirstEnemyChanged.Add({enemies, [&](EnemyControl* next) { told = next; }});
    enemies->RemoveEnemy(third);
    EXPECT_EQ(enemies->FirstEnemy(), first);
    EXPECT_EQ(told, first);
    enemies->RemoveEnemy(third); // gone already
    EXPECT_EQ(enemies->EnemyList(), (std::vector{first, second}));
    EXPECT_EQ(enemies->GetEnemy(), third);
}

TEST_F(HuntTest, FilesStayInTheirFolder) {
    const auto folder = engine::AssetsFolder();
    engine::SetAssetsFolder(engine::DataFolder() / "shipped");
    JsonUtilityHelper::SaveData(game_host::MinMaxPoints{20, 60}, "hunt/frame.json");
    EXPECT_EQ(JsonUtilityHelper::LoadData<game_host::MinMaxPoints>("hunt/frame.json").max, 60);
    EXPECT_EQ(JsonUtilityHelper::LoadData<game_host::MinMaxPoints>("none.json").max, 0);
    for (const char* name : {"../frame.json", "hunt/../../frame.json", "/tmp/frame.json", ""})
        EXPECT_THROW(JsonUtilityHelper::SaveData(game_host::MinMaxPoints(), name), std::invalid_argument) << name;
    engine::SetAssetsFolder(folder);
}

/// The valley itself.
class ValleyTest : public game_host::DeliveredGame {
protected:
    void SetUp() override {
        DeliveredGame::SetUp();
        RegisterHunt();
        Open("Hunt", "hunt");
    }
};

TEST_F(ValleyTest, WhoEscapedStaysLongerTheNextTime) {
    engine::World::Get().Find<DevicePlayerController>()->SetEnabled(false); // nobody shoots
    Status().OnGamePauseChanged(false);
    int escaped = 0;
    engine::World::Get().Find<TargetEnemyChecker>()->enemyEscaped.Add(engine::Callback<>([&escaped] { ++escaped; }));
    Frames(int(600 / frameTime));
    EXPECT_GT(escaped, 6);
    EXPECT_LT(escaped, 24) << "three dragons, and more than a minute for each flight";
}

TEST_F(ValleyTest, TheWeaponRisesAndFallsWithThePoints) {
    engine::World::Get().Find<game_host::GameScreen>(true)->OnIntro();
    Frames(2);
    const auto* levels = engine::World::Get().Find<ChangeLevelStateSystem>();
    const std::pair<float, size_t> steps[] = {{60, 1}, {200, 2}, {5000, 2}, {100, 1}, {0, 0}};
    for (const auto& [points, level] : steps) {
        game_host::ApplicationManager::Instance().Player().Model().SetPoints(points);
        EXPECT_EQ(levels->CurrentStateIndex(), level) << points;
        EXPECT_EQ(The<LevelStateView>().slider->Value() > 0, points > 0) << points;
    }
    Frames(int(5 / frameTime));
    EXPECT_EQ(levels->rootWeapon->ChildCount(), 1u) << "in the hand is only the last one";
}

TEST_F(ValleyTest, TheRingOpensBeforeItShootsAndRisesWithTheValue) {
    The<game_host::GameScreen>().OnIntro();
    for (auto [value, side] : {std::pair(0.9f, 1), {0.1f, -1}}) {
        Play(1, value, {40, 60});
        EXPECT_GT(The<ScopeMover>().crosshair->transform.LocalPosition().y * float(side), 0) << value;
        EXPECT_EQ(engine::World::Get().FindObject("display/safe/value")->Get<widgets::ProgressBar>()->Value(), value);
    }
    const auto& marks = The<ScopeProgressView>();
    const auto gap = [&marks] {
        return marks.topProgressView->transform.Position().y - marks.bottomProgressView->transform.Position().y;
    };
    const float open = gap();
    int shots = 0;
    The<ShootSystem>().weaponShooting.Add(engine::Callback<>([&] {
        ++shots;
        const auto& muzzle = *The<EffectPositions>().ShootEffectStartPosition;
        EXPECT_TRUE(muzzle.ChildCount() && muzzle.Child(0).IsActive()) << "it flashes";
        EXPECT_LT(gap(), open / 4) << "the marks have closed";
        EXPECT_TRUE(The<ScopeNotes>().notes.back()->IsPlaying());
        EXPECT_LT(engine::Camera::Main()->fieldOfView, 45) << "it has come nearer";
        const auto& eye = engine::Camera::Main()->GetTransform();
        const glm::vec3 way = EnemyCollection::Instance()->FirstEnemy()->RootTransform().Position() - eye.Position();
        EXPECT_GT(glm::dot(glm::normalize(way), eye.Forward()), 0.995f) << "the dragon is in the middle of the view";
    }));
    Play(60, 0.5f, {40, 60});
    EXPECT_GT(shots, 3);
    EXPECT_LT(shots, 60 / 2.5);
    EXPECT_EQ(engine::World::Get().FindAll<EnemyControl>().size(), EnemyCollection::Instance()->EnemyList().size())
        << "who was hit is gone";
}

TEST_F(ValleyTest, NobodyWinsOrLosesWithoutTheSensor) {
    engine::World::Get().Find<game_host::GameScreen>(true)->OnIntro();
    auto& player = game_host::ApplicationManager::Instance().Player().Model();
    session.device.zone = records::EFrameZoneType::RED_DOWN;
    Frames(int(5 / frameTime));
    EXPECT_EQ(ScopeProgress::Instance()->CurrentProgress(), 0) << "outside the frame nothing is charged";
    EXPECT_EQ(The<ScopeColor>().scopeRenderer->texture, The<ScopeColor>().redScope);
    ScopeProgress::Instance()->AddProgress(1); // as after a shot that missed
    Frames(int(10 / frameTime));
    EXPECT_EQ(player.Points(), 0) << "nor from outside the frame";
    session.device.zone = records::EFrameZoneType::GREEN;
    int effects = 0;
    for (int i = 0; i < int(60 / frameTime); ++i) {
        Frames(1);
        const auto* effect = engine::World::Get().Find<CustomEffect>();
        effects += effect && effect->GetTransform().Position().z > 20; // where they fly
    }
    const float points = player.Points();
    EXPECT_GT(points, 0);
    EXPECT_GT(effects, 0) << "light carries the dragons away";
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; });
    Frames(int(300 / frameTime)); // dragons escape in the meantime
    EXPECT_EQ(player.Points(), points);
}

} // namespace games::hunt
