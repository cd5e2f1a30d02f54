#include "engine/core/Log.h"
#include "framework/ApplicationSignals.h"
#include "framework/phone/ApplicationBackgroundObserver.h"
#include "framework/RuntimeAppContext.h"
#include "framework/SingletonBehaviour.h"

#include <gtest/gtest.h>

using namespace framework;
using engine::World;

namespace {

struct Scenes : testing::Test {
    ~Scenes() override { World::Get().UnloadAll(); }
};
using Singletons = Scenes;

struct Toast : SingletonBehaviour<Toast> {};

TEST_F(Singletons, FindsTheComponentInTheScene) {
    auto& scene = World::Get().AddEmptyScene("shell");
    auto& toast = scene.Add("toast").Add<Toast>();
    EXPECT_EQ(Toast::Instance(), &toast);
    EXPECT_TRUE(World::Get().PersistentScene().Roots().empty());
}

TEST_F(Singletons, CreatedInstanceIsReplacedByOneFromAScene) {
    auto& game = World::Get().AddEmptyScene("game");
    Toast* made = Toast::Instance();
    ASSERT_TRUE(made);
    World::Get().Unload(game);
    EXPECT_EQ(Toast::Instance(), made);
    EXPECT_EQ(World::Get().FindAll<Toast>().size(), 1u);

    auto& real = World::Get().AddEmptyScene("shell").Add("toast").Add<Toast>();
    EXPECT_EQ(Toast::Instance(), &real);
    EXPECT_EQ(World::Get().FindAll<Toast>().size(), 1u);
}

struct Manager : InitialazableSingletonBehaviour<Manager> {
    static inline int inits = 0, destroys = 0;

protected:
    void Init() override { ++inits; }
    void Destroy() override { ++destroys; }
};

TEST_F(Singletons, ManagerExistsFromInitializeUntilItIsDestroyed) {
    EXPECT_EQ(Manager::Instance(), nullptr);
    engine::LogCapture log;
    Manager::Initialize();
    Manager* manager = Manager::Instance();
    ASSERT_TRUE(manager);
    EXPECT_EQ(manager->GetObject().Name(), "[Singleton] Manager");
    Manager::Initialize();
    EXPECT_TRUE(log.Contains("[Manager][Initialize] Other instance already Initialized, skip"));
    EXPECT_EQ(Manager::Instance(), manager);
    EXPECT_EQ(Manager::inits, 1);

    World::Get().UnloadAll();
    EXPECT_EQ(Manager::Instance(), nullptr);
    EXPECT_EQ(Manager::destroys, 1);
    Manager::DeInitialize();
    EXPECT_EQ(Manager::destroys, 1);
}

TEST(RuntimeAppContext, ShutdownResetsAllValues) {
    auto& context = RuntimeAppContext::Instance();
    context.SelectedMenuGroupId = 4;
    context.CurrentStatistic = std::make_shared<records::Statistic>();
    EXPECT_EQ(&RuntimeAppContext::Instance(), &context);
    context.Shutdown();
    EXPECT_EQ(RuntimeAppContext::Instance().SelectedMenuGroupId, -1);
    EXPECT_EQ(RuntimeAppContext::Instance().CurrentStatistic, nullptr);
}

TEST_F(Singletons, FirstFocusDoesNotCountAsReturnFromTheBackground) {
    std::vector<AppStatus> heard;
    ApplicationSignals::Instance().AppPause.Set(
        engine::Callback<AppStatus>([&](AppStatus status) { heard.push_back(status); }));
    ApplicationBackgroundObserver::Initialize();
    auto* observer = ApplicationBackgroundObserver::Instance();
    observer->OnApplicationFocus(true);
    EXPECT_TRUE(heard.empty());
    observer->OnApplicationPause(true);
    observer->OnApplicationFocus(false);
    observer->OnApplicationPause(false);
    observer->OnApplicationFocus(true);
    EXPECT_EQ(heard, (std::vector{AppStatus::PAUSED, AppStatus::RUNNING, AppStatus::RUNNING}));
    ApplicationSignals::Instance().AppPause.Clear();
}

} // namespace
