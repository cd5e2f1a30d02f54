#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "engine/sound/AudioListener.h"
#include "framework/DataCacheLoadSequence.h"
#include "framework/RuntimeAppContext.h"
#include "framework/screens/GameLoadUtil.h"
#include "framework/screens/GameMode.h"
#include "framework/TestWorld.h"

using namespace framework;
using engine::World;
using records::EAddGameLoaderType;
using records::EGameScreenOrientation;

namespace {

struct Runner : engine::Component {};

struct Provider : IGameProviderHolder {
    int made = 0;
    bool initialized = false;
    bool IsInitialized() const override { return initialized; }
    void CreateGameProvider(bool) override { ++made; }
    void InitializeGameProvider() override { initialized = true; }
};

struct GameLoad : TestWorld {
    GameLoad() {
        for (const char* name : {"MainWindow", "GameInitScene", "Plane"})
            AddScene(name, "<scene><object name='root'/></scene>");
        GameLoadUtil::ProviderHolder = provider;
        runner = &World::Get().AddEmptyScene("shell").Add("runner").Add<Runner>();
        fader = &World::Get().ActiveScene().Add("fader").Add<widgets::Widget>();
        fader->color = engine::Color(1, 1, 1, 0);
        fader->GetObject().SetActive(false);
    }
    ~GameLoad() override {
        GameLoadUtil::ProviderHolder = nullptr;
        GameLoadUtil::SetAudioMute(false);
        GameLoadUtil::SetAppOrientation();
    }

    std::shared_ptr<Provider> provider = std::make_shared<Provider>();
    Runner* runner;
    widgets::Widget* fader;
};

TEST_F(GameLoad, LoadsAGameAndReturnsToTheMainScene) {
    struct Case {
        EAddGameLoaderType loader;
        EGameScreenOrientation asked, turned;
        const char* scene;
    };
    for (const Case& each : {Case{EAddGameLoaderType::Relax, EGameScreenOrientation::Default,
                                  EGameScreenOrientation::LandscapeLeft, "GameInitScene"},
                             Case{EAddGameLoaderType::None, EGameScreenOrientation::Portrait,
                                  EGameScreenOrientation::Portrait, "Plane"}}) {
        auto& on = World::Get().ActiveScene().Add("runner").Add<Runner>();
        RuntimeAppContext::Instance().IsLoadFromGame = true;
        on.StartRoutine(GameLoadUtil::GameLoadRoutine("Plane", nullptr, each.loader, each.asked));
        RunFrames(20);
        EXPECT_EQ(World::Get().ActiveScene().Name(), each.scene);
        EXPECT_EQ(engine::Phone::Get().Orientation(), int(each.turned));
        EXPECT_EQ(engine::AudioListener::Volume(), 0);
        EXPECT_FALSE(RuntimeAppContext::Instance().IsLoadFromGame);
    }
    EXPECT_EQ(provider->made, 1);

    auto& on = World::Get().ActiveScene().Add("runner").Add<Runner>();
    on.StartRoutine(GameLoadUtil::AppLoadRoutine(nullptr));
    RunFrames(20);
    EXPECT_EQ(World::Get().ActiveScene().Name(), "MainWindow");
    EXPECT_EQ(engine::AudioListener::Volume(), 1);
    EXPECT_TRUE(RuntimeAppContext::Instance().IsLoadFromGame);
}

TEST_F(GameLoad, FadesOutScreenAndSoundBeforeLoading) {
    int frames = -1, frame = 0;
    runner->StartRoutine(GameLoadUtil::AppLoadRoutine(fader, engine::Callback<>([&] { frames = frame; })));
    for (frame = 1; frame <= 60 && frames < 0; ++frame)
        RunFrames(1);
    EXPECT_NEAR(frames, 38, 1) << "each frame removes a tenth of the remaining brightness";
    EXPECT_LT(engine::AudioListener::FadeVolume(), 0.03f);
    RunFrames(20);
    EXPECT_EQ(engine::AudioListener::FadeVolume(), 1);
}

TEST_F(GameLoad, MissingSceneRestoresTheScreen) {
    for (widgets::Widget* over : {fader, static_cast<widgets::Widget*>(nullptr)}) {
        engine::LogCapture log;
        runner->StartRoutine(
            GameLoadUtil::GameLoadRoutine("Nowhere", over, EAddGameLoaderType::None, EGameScreenOrientation::Default));
        EXPECT_EQ(fader->GetObject().IsActive(), over != nullptr);
        RunFrames(60);
        EXPECT_EQ(World::Get().ActiveScene().Name(), "shell");
        EXPECT_FALSE(fader->GetObject().IsActive());
        EXPECT_EQ(engine::Phone::Get().Orientation(), engine::Phone::portrait);
        EXPECT_EQ(engine::AudioListener::Volume(), 1);
        EXPECT_TRUE(log.Contains("Scene not loaded"));
    }
}

struct Xr : engine::Component, IXRGameProvider {
    void SetXREnabled(bool isEnabled) override { OnXrEnabledChanged.Raise(isEnabled); }
};

TEST_F(GameLoad, GameModeSetsTheOrientationAndForwardsXrEvents) {
    GameMode::AddXRProvider = [](engine::Object& object) { return &object.Add<Xr>(); };
    auto& mode = World::Get().ActiveScene().Add("mode").Add<GameMode>();
    mode.sceneOrientation = EGameScreenOrientation::LandscapeLeft;
    std::vector<bool> heard;
    mode.OnXrEnabledChanged.Add(engine::Callback<bool>([&](bool on) { heard.push_back(on); }));
    mode.SetXREnabled(true);
    EXPECT_EQ(heard, std::vector{true});
    RunFrames(1);
    EXPECT_EQ(engine::Phone::Get().Orientation(), engine::Phone::landscapeLeft);
    GameMode::AddXRProvider = nullptr;
}

/// A cache that fails to load `failures` times, then succeeds.
struct Cache : IDataLoadSequenceItem {
    int failures = 0;
    int reloads = 0;
    void ReloadToCache() override {
        ++reloads;
        (failures-- > 0 ? ReloadToCacheOnFaulted : ReloadToCacheOnCompleted).Raise();
    }
    bool IsLeftAlone() const {
        return !ReloadToCacheOnCompleted.HasHandlers() && !ReloadToCacheOnFaulted.HasHandlers();
    }
};

struct LoadSequence : testing::Test {
    Cache database, config;
    DataCacheLoadSequence::Ptr sequence = DataCacheLoadSequence::CreateForBackend(database, config);
    std::string outcome;

    LoadSequence() {
        sequence->OnAllComplete.Add(engine::Callback<>([this] {
            outcome += "complete";
            sequence = nullptr;
        }));
        sequence->OnSomeFail.Add(engine::Callback<std::string>([this](std::string name) { outcome += name; }));
    }
};

TEST_F(LoadSequence, LoadsAllItemsOrReportsTheFailedOne) {
    EXPECT_TRUE(DataCacheLoadSequence::Ptr(sequence)->ExecuteAll());
    EXPECT_EQ(outcome, "complete");
    EXPECT_TRUE(database.IsLeftAlone() && config.IsLeftAlone());

    outcome.clear();
    config.failures = 1;
    sequence = DataCacheLoadSequence::CreateForBackend(database, config);
    sequence->OnSomeFail.Add(engine::Callback<std::string>([this](std::string name) { outcome += name; }));
    sequence->ExecuteAll();
    EXPECT_EQ(outcome, "RemoteConfig");
    EXPECT_TRUE(database.IsLeftAlone() && config.IsLeftAlone());
    EXPECT_FALSE(DataCacheLoadSequence::Create()->ExecuteAll());
}

TEST_F(LoadSequence, AsksWhetherToRetryAfterAFailure) {
    using engine::Callback;
    config.failures = 3;
    int asked = 0;
    sequence->WithRepeatFailed()->OnSomeRepeatAttempt.Add(Callback<Callback<>, Callback<>>(
        [&](Callback<> accept, Callback<> cancel) { ++asked < 3 ? accept() : cancel(); }));
    sequence->ExecuteAll();
    EXPECT_EQ(config.reloads, 3);
    EXPECT_EQ(database.reloads, 1);
    EXPECT_EQ(outcome, "RemoteConfig");
}

TEST_F(LoadSequence, IgnoresTheRetryDecisionAfterCompletion) {
    using engine::Callback;
    config.failures = 1;
    std::vector<Callback<>> answers;
    const auto keep = sequence;
    sequence->WithRepeatFailed()->OnSomeRepeatAttempt.Add(
        Callback<Callback<>, Callback<>>([&](Callback<> accept, Callback<> cancel) { answers = {accept, cancel}; }));
    sequence->ExecuteAll();
    config.ReloadToCache(); // another caller loads the cache before the user chooses to retry or to cancel
    EXPECT_EQ(outcome, "complete");
    for (const auto& answer : answers)
        answer();
    EXPECT_EQ(outcome, "complete");
    EXPECT_EQ(config.reloads, 2);
}

} // namespace
