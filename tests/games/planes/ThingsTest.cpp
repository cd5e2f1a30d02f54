#include "game_host/WideGame.h"

#include "engine/physics/Collider.h"
#include "framework/texts/SLocalizationManager.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/screen/GameScreen.h"
#include "games/flight/UIHelper.h"
#include "games/planes/aerostat/Aerostat.h"
#include "games/planes/aerostat/ItemsController.h"
#include "games/planes/backdrop/FeedbackScroll.h"
#include "games/planes/backdrop/LoopGround.h"
#include "games/planes/hud/AerostatGameHUD.h"
#include "games/planes/play/Bee.h"
#include "games/planes/things/ObstaclesManager.h"

namespace games::planes {

using flight::UIHelper;
using game_host::ApplicationManager;
using game_host::EntityType;

/// Tests the objects of the flying games without their scenes.
class ThingsTest : public game_host::WideGame {
protected:
    void SetUp() override {
        MountContent();
        WideGame::SetUp();
        ApplicationManager::Instance().Configs().LoadConfigs();
        ApplicationManager::Instance().Player().Init();
        Status().OnGameEntered();
    }

    /// Returns the object's height as a percentage of the range in which objects fly.
    static float HeightOf(const Flyer& flyer) {
        const float bottom = UIHelper::GetVerticalScreenPosition(0, true).y;
        return (flyer.GetTransform().Position().y - bottom) /
               (UIHelper::GetVerticalScreenPosition(100, true).y - bottom) * 100;
    }
};

TEST_F(ThingsTest, HostileObjectsStayOutsideTheTargetFrame) {
    struct Case {
        records::Frame frame; ///< range that the player's value must reach
        bool hasRandomHeight;
        int level; ///< -1 for a hostile object below `frame`, 1 for a hostile object above it
        std::vector<std::pair<float, float>> heights; ///< allowed ranges for the result of HeightOf()
    };
    const Case cases[] = {
        {{40, 60}, false, -1, {{27, 32}}},
        {{40, 60}, false, 1, {{68, 73}}},
        {{0, 100}, false, -1, {{-13, -8}}},
        {{0, 100}, false, 1, {{108, 113}}},
        {{40, 60}, true, 0, {{10, 30}, {70, 90}}},
        // This frame covers all heights, so objects appear at its edge or above it.
        {{0, 100}, true, 0, {{0, 0}, {100, 110}}},
    };
    for (auto& each : cases)
        for (int i = 0; i < 30; ++i) {
            session.device.frame = each.frame;
            auto& hostile = Add("hostile").Add<Hostile>();
            hostile.IsCustom = each.hasRandomHeight;
            hostile.Level = each.level;
            hostile.Play();
            const float height = HeightOf(hostile);
            EXPECT_TRUE(std::ranges::any_of(
                each.heights,
                [&](auto range) { return height >= range.first - 0.01f && height <= range.second + 0.01f; }))
                << height << " for " << each.frame.bottom << " to " << each.frame.top;
            EXPECT_EQ(hostile.GetTransform().Position().z, 0);
        }
}

TEST_F(ThingsTest, LargerFriendlyObjectsFlyCloserToTheTargetFramesMiddle) {
    session.device.frame = {30, 70};
    const std::pair<EntityType, float> cases[] = {
        {EntityType::Big, 0}, {EntityType::Middle, 6}, {EntityType::Small, 12}};
    for (auto& [type, away] : cases)
        for (int i = 0; i < 10; ++i) {
            auto& friendly = Add("friendly").Add<Friendly>();
            friendly.Type = type;
            friendly.Play();
            EXPECT_NEAR(std::abs(HeightOf(friendly) - 50), away, 0.01f);
        }

    auto& friendly = Add("friendly").Add<Friendly>();
    friendly.Play();
    const double arrival = session.device.frameAskedFor;
    flight::StartFlyingLeft(friendly.GetObject(), 3.5f);
    Frames(int(arrival / frameTime));
    EXPECT_NEAR(friendly.GetTransform().Position().x, UIHelper::GetPlayerStartOffset(), 0.5f);
}

TEST_F(ThingsTest, HostileObjectsAppearInPairsUnlessStopped) {
    auto& manager = Add("manager").Add<ObstaclesManager>();
    auto& original = Add("original");
    original.Add<Hostile>().rotate = false;
    auto& pickup = Add("pickup");
    pickup.Add<Friendly>();
    manager.World = &Add("world");
    manager.TemplateHostile = &original;
    manager.TemplatesFriendly = {&pickup};
    manager.InitEntities();
    Frames(1);
    Status().OnGameEntered();
    original.SetActive(false);
    pickup.SetActive(false);
    const auto flying = [&] {
        return std::ranges::count_if(manager.World->GetAllInSubtree<Hostile>(),
                                     [](auto* each) { return !each->IsCustom; });
    };

    manager.StopGenerateEntities();
    Frames(100);
    EXPECT_EQ(flying(), 0);
    manager.ContinueGenerateEntities();
    Frames(128); // 8 seconds; the first two obstacles appear in the next frame
    EXPECT_EQ(flying(), 0);
    Frames(1);
    EXPECT_EQ(flying(), 2);
    std::vector<float> heights;
    for (auto* each : manager.World->GetAllInSubtree<Hostile>())
        heights.push_back(HeightOf(*each));
    std::ranges::sort(heights);
    EXPECT_LT(heights.front(), 40);
    EXPECT_GT(heights.back(), 60);
}

TEST_F(ThingsTest, BeeLosesLivesAndFliesBackIn) {
    auto& bee = Add("bee").Add<Bee>();
    auto& animator = bee.GetObject().Add<engine::Animator>();
    animator.state = {{"Fly"}, {"Damage"}, {"LifeUp"}, {"LifeDown"}};
    bee.Animations = &animator;
    Frames(1);
    Status().OnGameEntered();
    auto& player = ApplicationManager::Instance().Player().Model();
    player.SetPointsPerLive(20);
    player.SetLastPointsPerLive(3);
    player.SetLives(1);
    player.SetPoints(50);

    auto& wasp = Add("wasp");
    auto& hostile = wasp.Add<Hostile>();
    hostile.Type = EntityType::Bomb;
    hostile.Play();
    auto& collider = wasp.Add<engine::SphereCollider>();
    bee.OnTriggerEnter(collider);
    EXPECT_FALSE(hostile.IsActive());
    EXPECT_EQ(player.Lives(), 3);
    EXPECT_EQ(player.Points(), 0);
    EXPECT_NEAR(bee.GetTransform().Position().x, UIHelper::ViewportToWorld(0, 0).x - 6, 0.01f);
    Frames(60);
    EXPECT_NEAR(bee.GetTransform().Position().x, UIHelper::GetPlayerStartOffset(), 0.05f);

    player.SetPoints(50);
    player.SetLastPointsPerLive(100);
    hostile.Play();
    bee.OnTriggerEnter(collider);
    EXPECT_LT(player.Points(), 50);

    auto& heart = Add("heart");
    heart.Add<Friendly>().Type = EntityType::Heart;
    bee.OnTriggerEnter(heart.Add<engine::SphereCollider>());
    EXPECT_EQ(player.Lives(), 4);
}

TEST_F(ThingsTest, CraftFollowsTheValueWithoutDelay) {
    session.device.value = 0.2f;
    auto& craft = Add("craft").Add<Plane>();
    Frames(1);
    Status().OnGameEntered();
    Frames(60);
    const float before = craft.GetTransform().Position().y;
    session.device.value = 0.8f;
    frameTime = 1.0 / 64;
    Frames(16); // a quarter of a second
    const float wanted = UIHelper::GetVerticalScreenPosition(80, false).y;
    EXPECT_GT(craft.GetTransform().Position().y, (before + wanted) / 2);
    session.device.value = 0.03f;
    Frames(128);
    EXPECT_NEAR(craft.GetTransform().Position().y, UIHelper::GetVerticalScreenPosition(6, false).y, 0.01f);
}

TEST_F(ThingsTest, BalloonRisesAndSinksOnlyWithSensorContact) {
    auto& balloon = Add("balloon").Add<Aerostat>();
    balloon.aerostatVisual = &balloon.GetObject().AddChild("basket");
    for (int level = 0; level < 4; ++level)
        balloon.StateShapes.emplace_back(&balloon.GetObject().AddChild("shape").Add<AerostatShape>());
    Frames(1);
    Status().OnGameEntered();
    auto climb = [this](float value) {
        session.device.value = value;
        Frames(80); // time for the thrust to change direction
        const float before = ApplicationManager::Instance().Player().Model().Height();
        Frames(80);
        return ApplicationManager::Instance().Player().Model().Height() - before;
    };
    EXPECT_GT(climb(0.5f), 0);
    EXPECT_LT(climb(0.1f), 0);
    auto& player = ApplicationManager::Instance().Player().Model();
    player.SetPoints(30);
    auto& bomb = Add("bomb");
    bomb.Add<Hostile>().Type = EntityType::Bomb;
    bomb.Get<Hostile>()->Play();
    balloon.OnTriggerEnter(bomb.Add<engine::SphereCollider>());
    EXPECT_LT(player.Points(), 30);
    session.Change([](auto& device) { device.electrodes = records::EDeviceElectrodeState::ELECTRODE_LOST; });
    EXPECT_EQ(climb(0.1f), 0);
}

TEST_F(ThingsTest, AerostatHudShowsTheHighScoreAndWhetherToClimbOrSink) {
    framework::SLocalizationManager::Instance().Init();
    auto& player = ApplicationManager::Instance().Player().Model();
    auto& display = Add("display").Add<AerostatGameHUD>();
    display.LabelRecord = &Add("record").Add<widgets::Label>();
    display.LabelVelocityAdditional = &Add("way").Add<widgets::Label>();
    display.Init();
    player.SetMaxPoints(50);
    player.SetPoints(20);
    EXPECT_TRUE(display.LabelRecord->text.ends_with(" 50")) << display.LabelRecord->text;
    player.SetState(1);
    for (auto [height, way] : {std::pair(0.f, "Too low for points"), {12000, "Too high for points"}}) {
        player.SetHeight(height);
        EXPECT_EQ(display.LabelVelocityAdditional->text, way);
    }
}

TEST_F(ThingsTest, ItemsAreWithinReachInsideTheTargetFrame) {
    auto& items = Add("items").Add<ItemsController>();
    auto& original = Add("original", false);
    original.Add<framework::core::ComponentMover>();
    original.Add<Item>();
    items.itemTemplate = &original;
    items.ConfigId = 1;
    items.target = &Add("way");
    auto& entry = Add("entry").Add<game_host::GameEntryPoint>();
    entry.gameAudio = &Add("sound").Add<game_host::GameAudioControl>();
    entry.controllers = {&items};
    Game().Managers().AttachGameTimer();
    for (auto [value, height] : {std::pair(0.5f, 0.f), {0.1f, 3.5f}}) {
        session.device.value = value;
        Frames(int(6 / frameTime)); // an item appears every 5 seconds
        EXPECT_EQ(items.target->Children().back()->transform.LocalPosition().y, height) << value;
    }
}

TEST_F(ThingsTest, SceneryScrollsFasterWithRecentSuccess) {
    Add("feedback").Add<game_host::SuccessMeter>();
    auto& journey = Add("journey");
    auto& passing = journey.Add<PassingScenery>();
    passing.scenery = {&journey.AddChild("island")};
    passing.spacing = 2;
    journey.Add<FeedbackScroll>().source = game_host::FeedbackSource::RecentSuccess;
    Frames(1);
    Status().OnGameEntered();
    std::vector<int> times;
    for (float value : {0.1f, 0.5f}) {
        session.device.value = value;
        Frames(16 * 40); // wait until SuccessMeter::RecentSuccess() no longer changes
        int passed = 0;
        const auto& island = passing.scenery[0]->transform;
        for (int i = 0; i < 16 * 200; ++i) {
            const float last = island.Position().x;
            Frames(1);
            passed += island.Position().x > last;
        }
        times.push_back(passed);
    }
    EXPECT_EQ(times, (std::vector{1, 10}));
}

TEST_F(ThingsTest, GroundTilesThatHavePassedAreReused) {
    auto& ground = Add("ground").Add<LoopGround>();
    auto& bare = Add("bare").Add<LoopGround>();
    ground.offset = 10;
    for (int i = 0; i < 3; ++i) {
        auto& tile = ground.GetObject().AddChild("tile");
        tile.transform.SetLocalPosition({10 * i, 0, 0});
        ground.groundItems.emplace_back(&tile);
    }
    Frames(1);
    for (int i = 0; i < 100; ++i) {
        ground.GetTransform().Move({-1, 0, 0});
        bare.GetTransform().Move({-1, 0, 0});
        Frames(1);
        float right = -1000;
        for (auto& tile : ground.groundItems)
            right = std::max(right, tile->transform.Position().x);
        EXPECT_GE(right, 9) << "after " << i;
    }
}

} // namespace games::planes
