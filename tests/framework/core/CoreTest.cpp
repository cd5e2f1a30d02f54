#include "engine/core/Files.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/Camera.h"
#include "framework/core/ComponentDestroyByTime.h"
#include "framework/core/ComponentMover.h"
#include "framework/core/ComponentRandomRotate.h"
#include "framework/core/ComponentTargetFollower.h"
#include "framework/core/EngineUtils.h"
#include "framework/core/Entity.h"
#include "framework/core/ResourcePool.h"
#include "framework/core/Rotators.h"
#include "framework/core/RTPlaceUtil.h"
#include "framework/core/UISystem.h"
#include "framework/TestWorld.h"
#include "widgets/Widget.h"

using namespace framework::core;
using engine::World;

namespace core_test {

struct Games : TestWorld {
    engine::Scene& scene = World::Get().AddEmptyScene("game");
    engine::Object& object = scene.Add("thing");
};

TEST_F(Games, MoverMovesAtItsSpeedUntilStopped) {
    auto& mover = object.Add<ComponentMover>();
    const auto x = [&] { return object.transform.LocalPosition().x; };
    mover.SetDirection(MoveDirection::Right);
    mover.Play();
    RunFrames(2, 0.1);
    EXPECT_EQ(x(), 0);
    mover.SetSpeed(10);
    RunFrames(2, 0.1);
    EXPECT_NEAR(x(), 2, 1e-4);
    mover.SetDirection(MoveDirection::Left);
    mover.UseFixedUpdate = true;
    RunFrames(10, 0.1);
    EXPECT_NEAR(x(), -8, 0.3);
    mover.Stop();
    const float stopped = x();
    RunFrames(2, 0.1);
    EXPECT_EQ(x(), stopped);
}

TEST_F(Games, ObjectsAreHiddenOrDestroyedAfterTheirTime) {
    auto& timed = object.Add<ComponentDestroyByTime>();
    timed.Hide = true;
    timed.DestroyTime = 0.25f;
    timed.Play();
    for (int round = 0; round < 2; ++round) {
        RunFrames(2, 0.1);
        EXPECT_TRUE(object.IsActive());
        RunFrames(1, 0.1);
        EXPECT_FALSE(object.IsActive());
        object.SetActive(true);
    }
    engine::Ref<engine::Object> gone(&object);
    timed.Hide = false;
    RunFrames(4, 0.1);
    EXPECT_FALSE(gone);
}

TEST_F(Games, RotatesAboutAWorldOrLocalAxis) {
    auto& byAxis = object.Add<ComponentRotateByAxis>();
    byAxis.Speed = 90;
    byAxis.Play();
    object.transform.SetLocalEuler({90, 0, 0});
    auto& other = scene.Add("other");
    other.transform.SetLocalEuler({90, 0, 0});
    auto& rotator = other.Add<ComponentRotator>();
    rotator.Speed = 90;
    RunFrames(10, 0.1);
    const auto points = [](engine::Object& turned, glm::vec3 to) {
        return glm::distance(turned.transform.Right(), to) < 1e-3f;
    };
    EXPECT_TRUE(points(object, {0, 1, 0}));
    EXPECT_TRUE(points(other, {0, 0, 1}));
}

TEST_F(Games, FollowerMovesSmoothlyToItsTarget) {
    auto& target = scene.Add("target");
    target.transform.SetLocalPosition({10, 0, 0});
    object.Add<ComponentTargetFollower>().SetTargetAndPlay(&target);
    RunFrames(10, 0.02);
    const float soon = object.transform.Position().x;
    EXPECT_GT(soon, 0);
    EXPECT_LT(soon, 5);
    RunFrames(200, 0.02);
    EXPECT_NEAR(object.transform.Position().x, 10, 0.05);
}

TEST_F(Games, RandomSpinIsVisibleButSlowAndStops) {
    auto& body = object.Add<engine::Rigidbody>();
    auto& spin = object.Add<ComponentRandomRotate>();
    float fastest = 0;
    for (int i = 0; i < 100; ++i) {
        spin.Play();
        fastest = std::max(fastest, glm::length(body.angularVelocity));
    }
    EXPECT_GT(fastest, glm::radians(180.f));
    EXPECT_LE(fastest, glm::radians(360.1f));
    spin.Stop();
    EXPECT_EQ(body.angularVelocity, glm::vec3(0));
}

struct Ship : Model {
    int inits = 0;
    void Init() override { ++inits; }
};
struct ShipEntity : Entity<Ship> {};

TEST_F(Games, EntityCreatesItsModelBeforeItStarts) {
    auto& entity = object.Add<ShipEntity>();
    ASSERT_TRUE(entity.Model);
    EXPECT_EQ(entity.Model->inits, 0);
    RunFrames(2);
    EXPECT_EQ(entity.Model->inits, 1);
}

struct Bullet : engine::Component, IPoolable {};

TEST_F(Games, PoolGrowsOnlyIfAllCopiesAreInUse) {
    auto& original = scene.Add("bullet");
    original.Add<Bullet>();
    ResourcePool<Bullet> pool(&original, 2);
    Bullet& first = pool.Get();
    Bullet& second = pool.Get();
    EXPECT_NE(&first, &second);
    Bullet& third = pool.Get();
    EXPECT_EQ(third.GetObject().Name(), "T_2");
    EXPECT_FALSE(third.InUse);
    first.InUse = false;
    EXPECT_EQ(&pool.Get(), &first);
    EXPECT_EQ(pool.Count(), 3);

    EXPECT_THROW(ResourcePool<Bullet>(nullptr, 1), std::runtime_error);
    EXPECT_THROW(ResourcePool<Bullet>(&object, 1), std::runtime_error) << "the template has no Bullet component";

    EXPECT_THROW(ResourcePool<Bullet>("nowhere", 1), std::runtime_error);
    ResourcePool<Bullet> empty("nowhere", 0);
    EXPECT_EQ(empty.Count(), 0);
    EXPECT_THROW(empty.Get(), std::runtime_error);
}

struct Lobby : engine::Component, IScreen {
    std::string story;
    void Init() override { story += "init "; }
    void Uninit() override { story += "uninit "; }
    void Show() override { story += "show "; }
    void Close() override { story += "close "; }
    BOOST_DESCRIBE_CLASS(Lobby, (engine::Component), (), (), ())
};

TEST_F(Games, ScreensAreCreatedOnceAndReused) {
    engine::RegisterComponents<Lobby>();
    AddScene("UI/LobbyScreen", "<scene uses='core_test'><object name='lobby'><Lobby/></object></scene>");
    UISystem system;
    EXPECT_EQ(system.GetScreen<Lobby>(UISceenType::LobbyScreen), nullptr);
    system.ShowScreen(UISceenType::LobbyScreen);
    auto* lobby = system.GetScreen<Lobby>(UISceenType::LobbyScreen);
    ASSERT_TRUE(lobby);
    EXPECT_EQ(lobby->Id, "LobbyScreen");
    system.CloseScreen();
    EXPECT_EQ(system.CurrentScreen, UISceenType::None);
    system.ShowScreen(UISceenType::LobbyScreen);
    EXPECT_EQ(lobby->story, "init show uninit close init show ");
    EXPECT_THROW(system.ShowScreen(UISceenType::GameScreen), std::runtime_error);
    EXPECT_EQ(system.CurrentScreen, UISceenType::LobbyScreen);
}

TEST_F(Games, AnchorsAreFractionsOfTheParentsSize) {
    object.size = {100, 200};
    auto& bar = object.AddChild("bar").Add<widgets::Widget>();
    RTPlaceUtil::SetHorizontalMinMax(bar, 0, 1);
    RTPlaceUtil::SetVerticalMinMax(bar, 0.25f, 0.5f);
    RTPlaceUtil::SetVerticalMax(bar, 0.75f);
    EXPECT_EQ(bar.AnchorMin(), glm::vec2(0, 0.25f));
    EXPECT_EQ(bar.AnchorMax(), glm::vec2(1, 0.75f));
}

struct Save {
    int level = 0;
    std::string name;
    BOOST_DESCRIBE_CLASS(Save, (), (level, name), (), ())
};

TEST(EngineUtils, SavesRecordsAsMsNrbfStreams) {
    using namespace std::string_literals;
    const auto folder = std::filesystem::temp_directory_path() / "saves";
    EngineUtils::Save(folder / "new", "a.bin", Save{7, std::string(200, 'x')});
    const std::string json = "{\"level\":7,\"name\":\"" + std::string(200, 'x') + "\"}";
    ASSERT_EQ(json.size(), 221u);
    EXPECT_EQ(engine::ReadText(folder / "new/a.bin"),
              "\0\1\0\0\0\xff\xff\xff\xff\1\0\0\0\0\0\0\0\6\1\0\0\0\xdd\1"s + json + "\xb");
    EXPECT_EQ(EngineUtils::Load<Save>(folder / "new", "a.bin")->level, 7);

    engine::LogCapture log;
    EXPECT_FALSE(EngineUtils::Load<Save>(folder, "missing"));
    EXPECT_TRUE(log.Entries().empty());
    const std::string whole = engine::ReadText(folder / "new/a.bin");
    for (size_t length : {size_t(0), size_t(10), size_t(23), whole.size() - 1}) {
        engine::WriteFile(folder / "cut", whole.substr(0, length));
        EXPECT_FALSE(EngineUtils::Load<Save>(folder, "cut")) << length;
    }
    EXPECT_EQ(log.Entries().size(), 4u);
    engine::Delete(folder);
}

TEST(EngineUtils, ReturnsTheValueOfACommandLineOption) {
    const std::vector<std::string> arguments{"app", "-User", "a", "-User", "b", "-last"};
    EXPECT_EQ(EngineUtils::GetCommandLineArg("-User", arguments), "a");
    EXPECT_EQ(EngineUtils::GetCommandLineArg("-last", arguments), "");
    EXPECT_EQ(EngineUtils::GetCommandLineArg("-none", arguments), "");
    EXPECT_EQ(EngineUtils::GetCommandLineArg("-none"), "");
}

} // namespace core_test
