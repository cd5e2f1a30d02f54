#include "game_host/GameFixture.h"

#include "engine/assets/AssetFiles.h"
#include "engine/render/Animator.h"
#include "games/hunt/enemies/EnemyCollection.h"
#include "games/hunt/levels/EffectControl.h"
#include "games/hunt/levels/ScoreManager.h"

namespace games::hunt {

using engine::Object;

/// What happens to dragons and points, without the scene.
class HuntTest : public game_host::GameTest {
protected:
    EnemyCollection* enemies = nullptr;

    void SetUp() override {
        GameTest::SetUp();
        static const bool mounted = [] {
            engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
            return true;
        }();
        (void)mounted;
        StartGame();
        game_host::ApplicationManager::Instance().Configs().LoadConfigs();
        Object& dragon = Add("originals", false).AddChild("dragon");
        dragon.Add<EnemyControl>();
        dragon.AddChild("model").Add<engine::Animator>();
        Object& registry = Add("registry", false);
        enemies = &registry.Add<EnemyCollection>();
        enemies->enemyTemplates = {&dragon};
        registry.SetActive(true);
    }

    static Object& Add(const std::string& name, bool active = true) {
        Object& object = engine::World::Get().ActiveScene().Add(name);
        object.SetActive(active);
        return object;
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

TEST_F(HuntTest, EscapesLeaveADebt) {
    auto& score = Add("score").Add<ScoreManager>();
    Enter();
    score.OnEnemyKilled();
    EXPECT_EQ(Points(), 10);
    for (int i = 0; i < 4; ++i)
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
    enemies->RemoveEnemy(third);
    EXPECT_EQ(enemies->FirstEnemy(), first);
    enemies->RemoveEnemy(third); // gone already
    EXPECT_EQ(enemies->EnemyList(), (std::vector{first, second}));
    EXPECT_EQ(enemies->GetEnemy(), third);
}

} // namespace games::hunt
