#include "game_host/DeliveredGame.h"

#include "engine/core/Files.h"
#include "engine/core/Random.h"
#include "engine/render/Animator.h"
#include "engine/render/Camera.h"
#include "engine/render/ParticleSystem.h"
#include "games/hunt/enemies/EnemyCollection.h"
#include "games/hunt/enemies/EnemyMovementLimiter.h"
#include "games/hunt/enemies/TargetEnemyChecker.h"
#include "games/hunt/levels/ChangeLevelStateSystem.h"
#include "games/hunt/levels/EffectControl.h"
#include "games/hunt/levels/LevelStateView.h"
#include "games/hunt/levels/ScoreManager.h"
#include "games/hunt/RegisterHunt.h"
#include "games/hunt/scope/AimViews.h"
#include "games/hunt/scope/DevicePlayerController.h"
#include "games/hunt/scope/ScopeChargeSounds.h"
#include "games/hunt/scope/ScopeProgress.h"
#include "games/hunt/scope/ScopeViews.h"
#include "games/hunt/scope/ShootSystem.h"
#include "games/hunt/tools/JsonUtilityHelper.h"

namespace games::hunt {

using engine::Object;

/// Tests dragons and points without the game's scene.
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

TEST_F(HuntTest, ReusedDragonHasItsModelBack) {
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
        EXPECT_NE(model->Parent(), &dragon->GetObject()) << "the effect must have taken the model";
        if (isInterrupted) { // selects a new weapon, whose effects replace those that are still playing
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

TEST_F(HuntTest, OldHitEffectDoesNotDetachTheModelOfAReusedDragon) {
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
    ASSERT_EQ(enemies->GetEnemy(), first) << "the dragon must be reused";
    EnemyControl* second = enemies->GetEnemy();
    control.OnLevelStateChanged(levels[1]); // the old level's effects are used until the new weapon has appeared
    control.PlayEffect(second);
    Frames(4);
    EXPECT_EQ(first->ModelRootTransform()->Parent(), &first->GetObject());
    EXPECT_EQ(first->ModelRootTransform()->transform.Scale(), glm::vec3(1));
}

TEST_F(HuntTest, DragonsThatWereHitCannotEscape) {
    auto& control = Add("hit").Add<HitEffectControl>();
    auto& end = Add("behind the mountains").Add<TargetEnemyChecker>();
    enemies->EnemyDestroyed.Add(engine::Callback<>([this] { enemies->GetEnemy(); }));
    Enter();
    EnemyControl* dragon = enemies->GetEnemy();
    auto& body = dragon->GetObject().Add<engine::BoxCollider>();
    control.PlayEffect(dragon);
    end.OnTriggerEnter(body);
    EXPECT_FALSE(dragon->IsFlying()) << "the dragon that was hit must not be reused yet";
    Frames(2);
    EXPECT_TRUE(dragon->IsFlying()) << "the dragon must be reused after its removal";
    end.OnTriggerEnter(body);
    EXPECT_EQ(enemies->EnemyList().size(), 1);
}

TEST_F(HuntTest, EscapesCanMakeTheScoreNegative) {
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

TEST_F(HuntTest, OldestDragonBecomesTheNextTarget) {
    Enter();
    auto *first = enemies->GetEnemy(), *second = enemies->GetEnemy(), *third = enemies->GetEnemy();
    EXPECT_EQ(enemies->FirstEnemy(), first);
    enemies->ChangeFirstEnemy(third); // as if the third dragon had flown into the scope
    EXPECT_EQ(enemies->FirstEnemy(), third);
    EnemyControl* newFirst = nullptr;
    enemies->FirstEnemyChanged.Add({enemies, [&](EnemyControl* next) { newFirst = next; }});
    enemies->RemoveEnemy(third);
    EXPECT_EQ(enemies->FirstEnemy(), first);
    EXPECT_EQ(newFirst, first);
    enemies->RemoveEnemy(third); // already removed; removing the dragon again must have no effect
    EXPECT_EQ(enemies->EnemyList(), (std::vector{first, second}));
    EXPECT_EQ(enemies->GetEnemy(), third);
}

TEST_F(HuntTest, SavesNoJsonFilesOutsideTheAssetsFolder) {
    const auto folder = engine::AssetsFolder();
    engine::SetAssetsFolder(engine::DataFolder() / "shipped");
    JsonUtilityHelper::SaveData(game_host::MinMaxPoints{20, 60}, "hunt/frame.json");
    EXPECT_EQ(JsonUtilityHelper::LoadData<game_host::MinMaxPoints>("hunt/frame.json").max, 60);
    EXPECT_EQ(JsonUtilityHelper::LoadData<game_host::MinMaxPoints>("none.json").max, 0);
    for (const char* name : {"../frame.json", "hunt/../../frame.json", "/tmp/frame.json", ""})
        EXPECT_THROW(JsonUtilityHelper::SaveData(game_host::MinMaxPoints(), name), std::invalid_argument) << name;
    engine::SetAssetsFolder(folder);
}

/// Tests the dragon hunt as it is shipped.
class ValleyTest : public game_host::DeliveredGame {
protected:
    void SetUp() override {
        DeliveredGame::SetUp();
        RegisterHunt();
        // With a random seed, the test fails once in several hundred runs, because two dragons come too close to each
        // other.
        engine::Random::Shared().Seed(1);
        Open("Hunt", "hunt");
    }
    static const engine::Mesh* Weapon(const std::string& name) {
        return engine::World::Get().Template(name).Get<engine::MeshRenderer>()->mesh.get();
    }
    static const std::vector<EnemyControl*>& Dragons() { return EnemyCollection::Instance()->EnemyList(); }
    static glm::vec3 PositionOf(const EnemyControl& dragon) { return dragon.RootTransform().Position(); }
    /// Returns the angle between the camera's direction and the dragon, in degrees.
    static float Aside(const EnemyControl& dragon) {
        const auto& eye = engine::Camera::Main()->GetTransform();
        const float cosine = glm::dot(glm::normalize(PositionOf(dragon) - eye.Position()), eye.Forward());
        return glm::degrees(std::acos(std::min(cosine, 1.f)));
    }
};

TEST_F(ValleyTest, DragonsVisitAllZonesBeforeTheyEscape) {
    engine::World::Get().Find<DevicePlayerController>()->SetEnabled(false); // so that the player doesn't shoot
    Status().OnGamePauseChanged(false);
    int escaped = 0;
    engine::World::Get().Find<TargetEnemyChecker>()->enemyEscaped.Add(engine::Callback<>([&escaped] {
        ++escaped;
        EXPECT_LT(Dragons().size(), 3u) << "the escaped dragon must have been removed";
    }));
    const auto& ways = The<EnemyMovementLimiter>();
    std::set<CubeArea*> visited;
    float nearest = 100;
    for (int i = 0; i < int(600 / frameTime); ++i) {
        Frames(1);
        for (auto* dragon : Dragons()) {
            for (auto& zone : ways.zones)
                if (glm::distance(PositionOf(*dragon), zone->GetTransform().Position()) < 10)
                    visited.insert(zone);
            for (auto* other : Dragons())
                if (other != dragon)
                    nearest = std::min(nearest, glm::distance(PositionOf(*dragon), PositionOf(*other)));
        }
    }
    EXPECT_EQ(visited.size(), 6u) << "the dragons must visit all zones";
    EXPECT_GT(nearest, 3) << "the dragons must avoid each other";
    EXPECT_GT(escaped, 6);
    EXPECT_LT(escaped, 24) << "each of the three dragons must stay for more than a minute";
}

TEST_F(ValleyTest, EscapesAreHeardOnlyIfTheyCostPoints) {
    The<game_host::GameScreen>().OnIntroEnd();
    auto& sigh = *engine::World::Get().FindObject("ways/sigh")->Get<engine::AudioSource>();
    for (bool isPaused : {true, false}) {
        The<game_host::GameScreen>().pause->Show(isPaused);
        Frames(2);
        The<TargetEnemyChecker>().enemyEscaped();
        EXPECT_EQ(sigh.IsPlaying(), !isPaused);
    }
}

TEST_F(ValleyTest, WeaponLevelFollowsThePoints) {
    engine::World::Get().Find<game_host::GameScreen>(true)->OnIntroEnd();
    session.device.zone = records::EFrameZoneType::RED_DOWN;
    Frames(2);
    const auto* levels = engine::World::Get().Find<ChangeLevelStateSystem>();
    const auto inHand = [levels] { return levels->rootWeapon->GetInSubtree<engine::MeshRenderer>()->mesh.get(); };
    const std::map<size_t, const engine::Mesh*> weapons = {
        {0, inHand()}, {1, Weapon("hunt/Bow")}, {2, Weapon("hunt/Horn")}};
    const std::pair<float, size_t> steps[] = {{50, 1}, {49, 1}, {150, 2}, {149, 2}, {5000, 2}, {100, 1}, {0, 0}};
    for (const auto& [points, level] : steps) {
        const auto* before = inHand();
        game_host::ApplicationManager::Instance().Player().Model().SetPoints(points);
        EXPECT_EQ(levels->CurrentStateIndex(), level) << points;
        EXPECT_EQ(The<LevelStateView>().slider->Value() > 0, points > 0) << points;
        float lowest = 0;
        for (int i = 0; i < int(4 / frameTime); ++i) {
            Frames(1);
            lowest = std::min(lowest, levels->rootWeapon->transform.LocalPosition().y);
            EXPECT_FALSE(engine::World::Get().Find<CustomEffect>()) << "effects may only appear after a shot";
        }
        EXPECT_EQ(inHand(), weapons.at(level)) << points;
        EXPECT_EQ(lowest < -0.5f, inHand() != before) << "the old weapon must move down";
    }
    EXPECT_EQ(levels->rootWeapon->ChildCount(), 1u) << "only the last weapon may remain";
}

TEST_F(ValleyTest, ScopeFollowsTheValueAndShootsWhenCharged) {
    The<game_host::GameScreen>().OnIntroEnd();
    std::vector<float> heights;
    for (auto [value, side] : {std::pair(0.9f, 1), {0.1f, -1}}) {
        Play(1, value, {40, 60});
        EXPECT_GT(The<ScopeMover>().crosshair->transform.LocalPosition().y * float(side), 0) << value;
        EXPECT_GT(The<WeaponDisplay>().objectView->transform.LocalPosition().y * float(side), 0)
            << "the weapon must follow the value";
        heights.push_back(The<ShootSystem>().crosshair->GetTransform().Position().y);
        EXPECT_EQ(engine::World::Get().FindObject("display/safe/value")->Get<widgets::ProgressBar>()->Value(), value);
    }
    EXPECT_GT(heights[0], heights[1]) << "the scope on the screen must follow the value";
    EXPECT_NEAR(The<game_host::FrameDisplay>().MinBounds(), 0.4f, 0.01f);
    const float atTheEdge = The<ScopeScaler>().GetTransform().LocalScale().x;
    const auto& marks = The<ScopeProgressView>();
    const auto gap = [&marks] {
        const float middle = marks.GetTransform().Position().y;
        const float above = marks.topProgressView->transform.Position().y - middle;
        EXPECT_NEAR(middle - marks.bottomProgressView->transform.Position().y, above, 0.01f);
        return above;
    };
    const float open = gap();
    EXPECT_GT(The<ScopeChargeSounds>().notes.back()->clip.Length(), 0); // Length() waits until the sound is decoded
    const float rest = The<WeaponDisplayChangePosition>().GetTransform().LocalPosition().y;
    int shots = 0;
    The<ShootSystem>().weaponShooting.Add(engine::Callback<>([&] {
        ++shots;
        const auto& muzzle = *The<EffectPositions>().ShootEffectStartPosition;
        EXPECT_TRUE(muzzle.ChildCount() && muzzle.Child(0).IsActive()) << "the weapon must flash";
        EXPECT_LT(muzzle.Child(0).Get<engine::AudioSource>()->Time(), 0.1)
            << "the sound must start again for each shot";
        EXPECT_LT(gap(), open / 4) << "the marks must have moved together";
        EXPECT_TRUE(The<ScopeChargeSounds>().notes.back()->IsPlaying());
        EXPECT_GT(The<ScopeChargeSounds>().notes.back()->Time(), 0.3) << "the last note must not start again";
        EXPECT_GT(The<WeaponDisplayChangePosition>().GetTransform().LocalPosition().y, rest + 0.1f)
            << "the weapon must be raised";
        EXPECT_LT(engine::Camera::Main()->fieldOfView, 45) << "the camera must have zoomed in";
        EXPECT_LT(Aside(*EnemyCollection::Instance()->FirstEnemy()), 6)
            << "the dragon must be in the middle of the view";
    }));
    std::set<engine::Texture*> colours[2];
    const auto roll = [this] { return std::remainder(The<ScopeRotate>().GetTransform().LocalEuler().z, 360.f); };
    float left = 0, right = 0, last = roll();
    const auto& eye = engine::Camera::Main()->GetTransform();
    for (int i = 0; i < int(60 / frameTime); ++i) {
        const glm::vec3 before = eye.Forward();
        Play(frameTime, 0.5f, {40, 60});
        const float turned = glm::degrees(std::acos(std::min(glm::dot(before, eye.Forward()), 1.f)));
        EXPECT_LT(turned, 16 * frameTime) << "a faster view makes some players feel sick";
        colours[0].insert(The<CircleScopeColor>().leftScopeRenderer->texture.get());
        colours[1].insert(The<CircleScopeColor>().topScopeRenderer->texture.get());
        EXPECT_LT(std::abs(roll() - last), 5) << "the scope must rotate smoothly";
        last = roll();
        left = std::min(left, last);
        right = std::max(right, last);
    }
    EXPECT_EQ(colours[0].size(), 2u) << "the texture must change when the scope is charged";
    EXPECT_EQ(colours[1].size(), 2u);
    EXPECT_LT(left, -15);
    EXPECT_GT(right, 15) << "the scope must tilt from side to side";
    EXPECT_GT(The<ScopeScaler>().GetTransform().LocalScale().x, atTheEdge);
    EXPECT_GT(shots, 3);
    EXPECT_LT(shots, 60 / 2.5);
    EXPECT_EQ(engine::World::Get().FindAll<EnemyControl>().size(), EnemyCollection::Instance()->EnemyList().size())
        << "dragons that were hit must be removed";
}

TEST_F(ValleyTest, EachWeaponSendsAnEffectThatRemovesTheDragon) {
    The<game_host::GameScreen>().OnIntroEnd();
    EnemyControl* hit = nullptr;
    The<ShootSystem>().enemyKilled.Add(engine::Callback<EnemyControl*>([&hit](EnemyControl* dragon) { hit = dragon; }));
    const auto bolt = [] {
        const auto lights = engine::World::Get().FindAll<engine::ParticleSystem>();
        const auto found = std::ranges::find(lights, "bolt", [](auto* light) { return light->GetObject().Name(); });
        return found == lights.end() ? nullptr : &(*found)->GetTransform();
    };
    for (float points : {0.f, 60.f, 200.f}) {
        Player().SetPoints(points);
        session.device.zone = records::EFrameZoneType::RED_UP;
        Play(4, 0.9f, {40, 60}); // time for the new weapon to appear
        session.device.zone = records::EFrameZoneType::GREEN;
        hit = nullptr;
        for (double time = 0; !hit && time < 60; time += frameTime)
            Play(frameTime, 0.5f, {40, 60});
        ASSERT_TRUE(hit) << points;
        session.device.zone = records::EFrameZoneType::RED_UP;
        const glm::vec3 place = PositionOf(*hit);
        std::vector<float> ways; // distances between the weapon's bolt and the dragon, one per frame
        float size = 100;
        std::set<float> sizes, angles; // sizes and angles of the effect
        while (hit->GetObject().IsActiveInHierarchy()) {
            if (const auto* effect = engine::World::Get().Find<CustomEffect>()) {
                sizes.insert(effect->GetTransform().LocalScale().x);
                angles.insert(effect->GetTransform().Euler().y);
            }
            if (auto* light = bolt())
                ways.push_back(glm::distance(light->Position(), place));
            size = hit->ModelRootTransform()->transform.Scale().x;
            EXPECT_EQ(PositionOf(*hit), place) << "the dragon must stop when it is hit";
            Play(frameTime, 0.9f, {40, 60});
        }
        const auto& tip = The<EffectPositions>().HitEffectStartPosition->transform;
        ASSERT_GT(ways.size(), 3u) << points;
        EXPECT_NEAR(ways.front(), glm::distance(tip.Position(), place), 2) << points;
        EXPECT_LT(ways.back(), ways.front() / 2) << points;
        EXPECT_LT(size, 1) << points;
        EXPECT_GT(sizes.size(), 4u) << "the effect must grow and shrink";
        EXPECT_EQ(angles.size() > 4, points == 60) << "only the bow's effect must rotate";
        EXPECT_TRUE(engine::World::Get().FindObject("shot/hit")->Get<engine::AudioSource>()->IsPlaying())
            << "the sound must last longer than the effect";
        Play(1, 0.9f, {40, 60});
        EXPECT_FALSE(bolt()) << points;
        EXPECT_FALSE(engine::World::Get().Find<CustomEffect>()) << points;
        EnemyCollection::Instance()->GetEnemy(); // makes the dragon that was hit reappear, if it hasn't yet
        for (auto* dragon : Dragons())
            EXPECT_EQ(dragon->ModelRootTransform()->transform.LocalRotation(), glm::quat(1, 0, 0, 0)) << points;
    }
}

TEST_F(ValleyTest, ThereIsAlwaysADragonAndTheOneInTheScopeIsTheTarget) {
    The<game_host::GameScreen>().OnIntroEnd();
    session.device.zone = records::EFrameZoneType::RED_UP;
    Play(20, 0.9f, {40, 60});
    ASSERT_GT(Dragons().size(), 1u);
    auto* newTarget = Dragons()[Dragons()[0] == EnemyCollection::Instance()->FirstEnemy()];
    const auto& eye = engine::Camera::Main()->GetTransform();
    for (int i = 0; i < int(2 / frameTime); ++i) {
        newTarget->RootTransform().SetPosition(eye.Position() + eye.Forward() * 20.f);
        Frames(1);
    }
    EXPECT_EQ(EnemyCollection::Instance()->FirstEnemy(), newTarget);
    const glm::vec3 aside = eye.Position() + engine::FromEuler({0, 40, 0}) * eye.Forward() * 40.f;
    for (int i = 0; i < int(4 / frameTime); ++i) {
        // Keeps the new target at the side, and all other dragons behind the camera.
        for (auto* dragon : Dragons())
            dragon->RootTransform().SetPosition(dragon == newTarget ? aside : glm::vec3(0, 0, -50));
        Play(frameTime, 0.5f, {40, 60});
    }
    EXPECT_LT(Aside(*newTarget), 10) << "the view must follow the new target";

    for (auto* dragon : std::vector(Dragons()))
        EnemyCollection::Instance()->RemoveEnemy(dragon);
    EXPECT_EQ(Dragons().size(), 1u) << "a new dragon must appear at once";
    The<game_host::GameScreen>().pause->Show(true);
    Frames(1);
    EnemyCollection::Instance()->RemoveEnemy(Dragons()[0]);
    Play(20, 0.9f, {40, 60});
    EXPECT_TRUE(Dragons().empty()) << "no dragon may appear while the game is paused";
}

TEST_F(ValleyTest, PointsStayTheSameWithoutSensorContact) {
    engine::World::Get().Find<game_host::GameScreen>(true)->OnIntroEnd();
    auto& player = game_host::ApplicationManager::Instance().Player().Model();
    session.device.zone = records::EFrameZoneType::RED_DOWN;
    Frames(int(5 / frameTime));
    EXPECT_EQ(ScopeProgress::Instance()->CurrentProgress(), 0) << "the scope must not charge outside the target frame";
    EXPECT_EQ(The<ScopeColor>().scopeRenderer->texture, The<ScopeColor>().redScope);
    ScopeProgress::Instance()->AddProgress(1); // charges the scope fully; it stays charged until the target changes
    Frames(int(10 / frameTime));
    EXPECT_EQ(player.Points(), 0) << "a charged scope must not shoot outside the target frame";
    session.device.zone = records::EFrameZoneType::GREEN;
    Frames(2);
    EXPECT_EQ(The<ScopeColor>().scopeRenderer->texture, The<ScopeColor>().greenScope);
    int effects = 0;
    for (int i = 0; i < int(60 / frameTime); ++i) {
        Frames(1);
        const auto* effect = engine::World::Get().Find<CustomEffect>();
        // Counts only effects at the distance where the dragons fly.
        effects += effect && effect->GetTransform().Position().z > 20;
    }
    const float points = player.Points();
    EXPECT_GT(points, 0);
    EXPECT_GT(effects, 0) << "effects must appear at the dragons";
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; });
    Frames(int(300 / frameTime)); // dragons escape in the meantime
    EXPECT_EQ(player.Points(), points);
}

} // namespace games::hunt
