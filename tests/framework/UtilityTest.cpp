#include "framework/Utility.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "engine/host/Preferences.h"
#include "framework/ApplicationConstants.h"
#include "framework/CoroutineWithData.h"
#include "framework/KeyPath.h"
#include "framework/MathUtil.h"
#include "framework/SafeDictionary.h"
#include "framework/states/FiniteStateMachine.h"
#include "framework/StatisticUtils.h"
#include "framework/TestWorld.h"
#include "framework/TextureScaler.h"
#include "framework/TimeUtils.h"
#include "records/EDifficultyLevel.h"

using namespace framework;
using records::ScoreSession;

namespace {

TEST(SafeDictionary, LogsTheNameOfAMissingKey) {
    SafeDictionary<int, std::string> numbers{{1, "one"}};
    SafeDictionary<records::EDifficultyLevel, int> levels;
    engine::LogCapture log;
    EXPECT_EQ(numbers[1], "one");
    EXPECT_TRUE(log.Entries().empty());
    EXPECT_THROW(numbers[7], std::out_of_range);
    EXPECT_TRUE(log.Contains("[SafeDictionary] Cant find key: '7'."));
    EXPECT_THROW(levels[records::EDifficultyLevel::HARD], std::out_of_range);
    EXPECT_TRUE(log.Contains("[SafeDictionary] Cant find key: 'HARD'."));
    EXPECT_EQ(numbers.size(), 1u);
}

TEST(Utility, FormatsReadableSizes) {
    using Size = std::pair<std::string, std::string>;
    EXPECT_EQ(Utility::HumanRedableSizeFromBytes(0), Size("0", "B"));
    EXPECT_EQ(Utility::HumanRedableSizeFromBytes(1023), Size("1023", "B"));
    EXPECT_EQ(Utility::HumanRedableSizeFromBytes(1'572'864), Size("1.5", "MB"));
    EXPECT_EQ(Utility::HumanRedableSizeFromBytes(5LL << 50), Size("5120", "TB"));
    EXPECT_EQ(Utility::HumanRedableSizeFromBytes(2048, {"б", "Кб", "Мб", "Гб", "TB"}), Size("2", "Кб"));
}

TEST(KeyPath, JoinsPartsWithSlashes) {
    EXPECT_EQ(KeyPath::Combine(), "");
    EXPECT_EQ(KeyPath::Combine("a"), "a");
    EXPECT_EQ(KeyPath::Combine("", "a", "b"), "/a/b");
}

TEST(MathUtil, ClampReturnsTheMaximumIfTheMinimumIsGreater) {
    EXPECT_EQ(MathUtil::Clamp(5, 10, 3), 3);
}

TEST(StatisticUtils, FramePhasesWithoutAPositiveDurationNeverEnd) {
    for (double endless : {0.0, -1.0, -std::numeric_limits<double>::infinity()})
        EXPECT_TRUE(StatisticUtils::FrameIsInfinity(endless));
    EXPECT_FALSE(StatisticUtils::FrameIsInfinity(std::nan("")));
    EXPECT_FALSE(StatisticUtils::FrameIsInfinity(1));
}

TEST(TextureScaler, InterpolatesBetweenPixels) {
    engine::Picture picture(2, 1);
    picture.At(1, 0) = {200, 0, 0, 255};
    const auto scaled = TextureScaler::ScaleTexture(picture, 4, 1);
    EXPECT_EQ(scaled.At(0, 0), picture.At(0, 0));
    EXPECT_EQ(scaled.At(1, 0).r, 100);
    EXPECT_EQ(scaled.At(2, 0), picture.At(1, 0));
}

TEST(Utility, OpensOnlyHttpsMarketAndMailtoLinks) {
    engine::LogCapture log;
    for (const std::string url : {"https://example.org", "market://details?id=a", "mailto:a@example.org"}) {
        Utility::OpenLink(url);
        EXPECT_TRUE(log.Contains("Opening " + url));
    }
    for (const std::string url : {"http://example.org", "file:///etc/passwd", "--help", "https://a b", ""}) {
        Utility::OpenLink(url);
        EXPECT_EQ(log.Count(engine::LogLevel::Info) - log.Count(engine::LogLevel::Warning), 3u) << url;
    }
}

TEST(Utility, FindsBestAndPreviousBestProgress) {
    const auto sessions = [](std::vector<double> progress) {
        std::vector<ScoreSession> list;
        for (double each : progress)
            list.push_back({.sessionId = std::to_string(list.size()),
                            .scoreAchieveList = {{.sessionId = std::to_string(list.size()), .achieveId = 9},
                                                 {.achieveId = 4, .progress = each}}});
        return list;
    };
    EXPECT_EQ(StatisticUtils::GetScoreAchieveTop(sessions({5, 10, 7}), 4).progress, 10);
    EXPECT_EQ(StatisticUtils::GetScoreAchieveTop(sessions({5}), 9).sessionId, "0")
        << "the first of several equal records";
    EXPECT_EQ(StatisticUtils::GetScoreAchieveTop({}, 4).achieveId, 4);
    EXPECT_EQ(StatisticUtils::GetScoreAchievePreviewTop(sessions({5, 10, 7}), 4).progress, 5);
    EXPECT_EQ(StatisticUtils::GetScoreAchievePreviewTop(sessions({5}), 4).progress, 0);
    EXPECT_EQ(StatisticUtils::GetScoreAchieveTopList(sessions({5, 10})).size(), 2u);
    auto list = sessions({5, 10});
    EXPECT_EQ(StatisticUtils::GetScoreSessionById(list, "1"), &list[1]);
    EXPECT_EQ(StatisticUtils::GetScoreSessionById(list, "2"), nullptr);
}

struct Folders : TestWorld {
    Folders() {
        engine::SetAssetsFolder(folder / "assets");
        engine::SetDataFolder(folder / "data");
    }
    ~Folders() override {
        engine::SetAssetsFolder({});
        engine::SetDataFolder({});
        engine::Delete(folder);
    }
    std::filesystem::path folder = std::filesystem::temp_directory_path() / "framework";
};

TEST_F(Folders, FileErrorsAreLoggedNotThrown) {
    const auto file = folder / "a.txt";
    Utility::WriteToFile(file, "\xEF\xBB\xBFone\r\ntwo\n");
    EXPECT_EQ(Utility::ReadFileLines(file), (std::vector<std::string>{"one", "two"}));
    Utility::WriteToFile(file, std::vector<std::string>{"x", ""});
    EXPECT_EQ(Utility::ReadFile(file), "x\n\n");

    engine::LogCapture log;
    const auto there = folder / "b.txt";
    Utility::CopyFile(file, there);
    EXPECT_TRUE(log.Entries().empty());
    Utility::CopyFile(file, there);
    EXPECT_TRUE(log.Contains("File: Error copy file from path: '" + file.string() + "' err msg: '"));
    EXPECT_EQ(Utility::ReadFile(folder / "missing"), "");
    EXPECT_TRUE(log.Contains("File: Error reading file from: '"));
    Utility::DeleteDirectory(folder);
    EXPECT_TRUE(log.Contains("Directory: Error deleting directory by path: '"));
    EXPECT_TRUE(Utility::ExistsFile(there));
    Utility::DeleteDirectory(folder, true);
    EXPECT_FALSE(Utility::ExistsFile(there));
    EXPECT_EQ(log.Count(engine::LogLevel::Error), 3u);
    EXPECT_GT(Utility::GetPersistentDataFreeSpaceInMB(), 0);
}

/// If the application first ran as root, the user's data folder may belong to root and be inaccessible later.
TEST_F(Folders, FreeSpaceIsKnownIfTheDataFolderIsInaccessible) {
    engine::MakeFolder(folder);
    const auto closed = folder / "closed";
    std::filesystem::create_symlink(closed, closed); // a link to itself, which root can't open either
    engine::SetDataFolder(closed / "data");
    EXPECT_GT(Utility::GetPersistentDataFreeSpaceInMB(), 0);
}

/// The configuration is read only once per process, so one test covers all URLs.
TEST_F(Folders, ContentUrlsAreBuiltFromShippedConfigurationFiles) {
    using Constants = ApplicationConstants;
    engine::Phone::Get().applicationVersion = "2.3.4";
    EXPECT_EQ(Constants::LoadCdnUrlConfig().prod_cdn_url, "");
    EXPECT_THROW(Constants::ContentReleaseVersion(), std::exception);
    engine::WriteFile(folder / "assets/cdn_url_config.json", R"({"prod_cdn_url":"https://cdn/"})");
    engine::WriteFile(folder / "assets/content_release_version.txt", "r12\r\n");
    engine::WriteFile(folder / "assets/build_number", "77\n");

    EXPECT_EQ(Constants::ContentCdnUrlForCurrentVer(), "https://cdn//c/veltra/2.3.4/android/r12");
    EXPECT_EQ(Constants::GetRemoteContentManifestURL(), "https://cdn//c/veltra/2.3.4/android/manifest.json");
    EXPECT_EQ(Constants::GetAssetBundleCdnUrl("1.2"), "https://cdn//g/1.2/android");
    EXPECT_EQ(Constants::MinClientVersionURL(), "https://cdn//min-version.txt");
    EXPECT_EQ(Constants::SavedBuildNumber(), "77");

    engine::Preferences::Get().Set(Constants::FORCED_CONTENT_RELEASE_PREFS_KEY, "r9");
    EXPECT_EQ(Constants::ContentCdnUrlForCurrentVer(), "https://cdn//c/veltra/2.3.4/android/r9");
    EXPECT_EQ(Constants::GetRemoteContentManifestURL(), "https://cdn//c/veltra/2.3.4/android/r9-manifest.json");
    engine::Preferences::Get().Delete(Constants::FORCED_CONTENT_RELEASE_PREFS_KEY);
}

struct Runner : engine::Component {};

TEST_F(Folders, ChecksWhetherTheNetworkIsAvailable) {
    engine::WriteFile(folder / "assets/application_settings.json", R"({"reachabilityUrl":"app://here"})");
    auto& runner = engine::World::Get().AddEmptyScene("s").Add("runner").Add<Runner>();
    for (bool reachable : {false, true}) {
        std::vector<bool> answers;
        runner.StartRoutine(
            Utility::CheckInternetConnectionCoroutine([&](bool reached) { answers.push_back(reached); }, 5));
        Eventually([&] { return !answers.empty(); }, [] { RunFrames(1); });
        EXPECT_EQ(answers, std::vector{reachable});
        engine::WriteFile(folder / "assets/here", "");
    }
}

struct Waiting : TestWorld {};

engine::Routine CountTo(int last, int& result) {
    for (result = 1; result < last; ++result)
        co_await engine::NextFrame();
}

TEST_F(Waiting, CoroutineWithDataKeepsTheLastValue) {
    auto& runner = engine::World::Get().AddEmptyScene("s").Add("runner").Add<Runner>();
    CoroutineWithData<int> counted(runner, [](int& result) { return CountTo(3, result); });
    EXPECT_EQ(counted.Result(), 1);
    RunFrames(5);
    EXPECT_EQ(counted.Result(), 3);
    EXPECT_FALSE(counted.Coroutine().IsRunning());
}

TEST(TimeUtils, CountsFromTheStartOfTheGame) {
    auto& clock = engine::Clock::Get();
    clock.SetManual(true);
    TimeUtils::Init();
    clock.Advance(1.5);
    EXPECT_EQ(TimeUtils::TimeSek(), 1.5);
    clock.SetUnixMilliseconds(TimeUtils::CurrentMs() + 3'600'000);
    EXPECT_EQ(TimeUtils::TimeSek(), 1.5) << "changing the phone's clock has no effect";
    TimeUtils::SetTimeInit(TimeUtils::CurrentMs() - 20'000);
    EXPECT_NEAR(TimeUtils::TimeSek(), 20, 0.0011);
    clock.SetUnixMilliseconds(TimeUtils::CurrentMs() - 3'600'000);
    clock.SetManual(false);
}

TEST(FiniteStateMachine, ReturnsToThePreviousStateWhenUnlocked) {
    FiniteStateMachine<std::string> machine;
    int calls = 0;
    engine::LogCapture log;
    machine.AddTransition("A", "B", engine::Callback<>([&] { calls += machine.GetState() == "A"; }));
    machine.AddTransition("A", "B", nullptr);
    machine.AddTransition("B", "A", nullptr);
    EXPECT_TRUE(log.Contains("[FSM] Added transition 1: A - B, Callback: "));
    EXPECT_TRUE(log.Contains("[FSM] Transition: A - B exists already."));

    machine.Initialise("A");
    machine.Advance("A");
    machine.Advance("B");
    EXPECT_EQ(calls, 1);
    machine.Lock();
    machine.Advance("A");
    EXPECT_EQ(machine.GetState(), "B");
    machine.Unlock();
    EXPECT_EQ(machine.GetState(), "A");
    EXPECT_EQ(machine.GetPrevState(), "B");
}

} // namespace
