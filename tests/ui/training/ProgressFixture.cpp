#include "ProgressFixture.h"

#include "cloud/auth/AuthManager.h"
#include "cloud/data/RealtimeDatabaseManager.h"
#include "engine/core/DateTime.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "framework/ApplicationConstants.h"
#include "framework/texts/SLocalizationManager.h"
#include "ui/shell/dialogs/UserDialogs.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/welcome/StartUpSequence.h"

#include <thread>

namespace ui::training {

using cloud::RealtimeDatabaseManager;
using engine::Phone;

ProgressTest::ProgressTest() {
    engine::SetAssetsFolder(BUILD_FOLDER "/assets");
    display = std::make_unique<engine::Display>(glm::ivec2(1080, 1920), "Progress");
    display->SetDrawingEnabled(false);
    framework::SLocalizationManager::Instance().Init();
    framework::IUserDialogs::Set(std::make_shared<shell::UserDialogs>());
    server = std::make_unique<backend::EmbeddedBackend>(
        backend::EmbeddedBackend::Options{.folder = engine::DataFolder() / "progress",
                                          .settingsUrl = framework::ApplicationConstants::RemoteSettingsURL()});
    backend::Backend::Use(server->AsBackend());
}

ProgressTest::~ProgressTest() {
    engine::World::Get().UnloadAll();
    RealtimeDatabaseManager::Instance().Shutdown();
    backend::Backend::Use({});
    server.reset();
    framework::IUserDialogs::Set(nullptr);
    Phone::Get().SetResolution({1080, 1920});
    Phone::Get().SetNotchHeight(0);
    Phone::Get().SetSystemLanguage("English");
}

void ProgressTest::RunFrames(int count) {
    for (int i = 0; i < count; ++i) {
        engine::Clock::Get().Advance(1.0 / 60);
        engine::Clock::Get().BeginFrame();
        engine::World::Get().RunFrame();
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
}

bool ProgressTest::WaitUntil(const std::function<bool()>& holds) {
    return Eventually(holds, [] { RunFrames(1); });
}

void ProgressTest::SignIn() {
    cloud::PersistentDataManager::Initialize();
    cloud::PersistentDataManager::Instance()->LoadDataSync();
    auto& accounts = *backend::Backend::Get().accounts;
    std::string link;
    onMail = engine::Callback<const backend::Mail&>([&](const backend::Mail& mail) { link = mail.link; });
    server->GetAccounts()->onMailStored.Add(onMail);
    auto wait = [](auto call) {
        bool ended = false;
        call(backend::Done([&](const backend::Error&) { ended = true; }));
        ASSERT_TRUE(WaitUntil([&] { return ended; }));
    };
    wait([&](auto done) { accounts.SignUp("ann@example.org", "correct horse battery", done); });
    wait([&](auto done) { accounts.SendVerificationMail(done); });
    wait([&](auto done) { server->GetAccounts()->ConfirmAddress(link, done); });
    wait([&](auto done) { accounts.Reload(done); });
    server->GetAccounts()->onMailStored.Remove(onMail);
    cloud::PersistentDataManager::Instance()->UserData()->SetUser({.id = accounts.CurrentUser()->id,
                                                                   .name = "Ann Summer",
                                                                   .email = "ann@example.org",
                                                                   .authSystem = records::AuthType::EMAIL});
    Start();
    ASSERT_TRUE(WaitUntil([] {
        return engine::World::Get().Find<shell::StartUpSequence>()->CurrentStage() !=
               shell::StartUpSequence::Stage::Loading;
    }));
    ASSERT_TRUE(cloud::AuthManager::Instance()->signedIn());
    GoTo({"WS_WelcomeToMethodSelectButtonPressed"});
    SelectGame();
    GoTo({"MSS_MethodEntryToDetailPressed"});
}

void ProgressTest::Train(int sessions) {
    constexpr int64_t minute = 60'000;
    const engine::DateTime last(2026, 12, 24, 19, 5);
    stored.clear();
    score = {.id = "score", .gameId = 1, .methodId = 1};
    for (int i = 0; i < sessions; ++i) {
        const int64_t length = (5 + i % 4) * minute;
        const double green = std::min(0.9, 0.12 + 0.45 * double(i + 1) / sessions + 0.09 * std::sin(i * 2.3));
        const auto start = last.AddDays(-(sessions - 1 - i) * 2 / 3).AddMinutes(i);
        records::Statistic session{.id = "session" + std::to_string(i),
                                   .methodId = 1,
                                   .gameId = i % 3 ? 1u : 999u,
                                   .timeSessionStart = start.Ticks(),
                                   .channelList = {{.timeSession = length,
                                                    .timeGreen = int64_t(green * double(length)),
                                                    .timeOrange = int64_t((1 - green) * 0.6 * double(length))}}};
        stored.push_back(session);
        score.gameScoreLst.push_back({.sessionId = session.id,
                                      .statPoints = int64_t(green * 400),
                                      .scoreAchieveList = {{session.id, 1, true, 1},
                                                           {session.id, 2, true, double(i + 1)},
                                                           {session.id, 4, false, i * 95.9},
                                                           {session.id, 5, i % 10 == 9, double(i + 1)}}});
        RealtimeDatabaseManager::Instance().WriteStatisticItem(session);
    }
    RealtimeDatabaseManager::Instance().WriteScoreGameItem(score);
}

void ProgressTest::GoTo(std::initializer_list<const char*> signals) {
    for (auto* signal : signals) {
        shell::BiofeedbackUISignals::Find(signal)->Raise();
        WaitUntil([] { return Display().GetMapedUIScreen(Current())->State == framework::ScreenState::Showing; });
        RunFrames(20);
        ExpectOnlyCurrentShows();
    }
}

void ProgressTest::OpenStatistics() {
    GoTo({"MDS_StatisticButtonPressed"});
    EXPECT_TRUE(WaitUntil([] { return !ShowsAt("busy"); }));
}

engine::Object& ProgressTest::At(const std::string& path) {
    engine::Object* found = nullptr;
    for (auto* root :
         {&Display().GetMapedUIScreen(Current())->GetObject(), engine::World::Get().FindObject("ui/PopupDialog"),
          engine::World::Get().FindObject("ui/ToastDialog")})
        root->ForEachInSubtree<widgets::Area>(true, [&](widgets::Area& area) {
            if (!found && ("/" + area.GetObject().Path()).ends_with("/" + path))
                found = &area.GetObject();
        });
    if (!found)
        throw std::runtime_error("No widget on the screen has the path " + path);
    return *found;
}

std::string ProgressTest::TextAt(const std::string& path) {
    return At(path).Get<widgets::Label>()->PrintedText();
}

glm::vec2 ProgressTest::PixelsOf(const std::string& path) {
    auto& widget = *At(path).Get<widgets::Widget>();
    return PixelsAt(widget.GetTransform().PointToWorld({widget.LocalCenter(), 0}));
}

void ProgressTest::Tap(const std::string& path) {
    Drag(path, 0);
}

void ProgressTest::Drag(const std::string& path, float across) {
    const glm::vec2 start = PixelsOf(path);
    auto& router = widgets::InputRouter::Get();
    router.Touch(0, engine::TouchPhase::Began, start);
    for (int i = 1; i <= 20 && across != 0; ++i)
        router.Touch(0, engine::TouchPhase::Moved, start + glm::vec2(across * float(i) / 20, 0));
    router.Touch(0, engine::TouchPhase::Ended, start + glm::vec2(across, 0));
    RunFrames(1);
}

void ProgressTest::SetPhone(const std::string& language, glm::ivec2 pixels, int notch) {
    Phone::Get().SetResolution(pixels);
    Phone::Get().SetNotchHeight(notch);
    Phone::Get().SetSystemLanguage(language);
    framework::SLocalizationManager::Instance().Init();
    display->SetResolution(pixels);
    RunFrames(5);
}

void ProgressTest::Take(const std::string& name) {
    RunFrames(30);
    display->SetDrawingEnabled(true);
    RunFrames(1);
    engine::WriteFile(BUILD_FOLDER "/pictures/" + name + ".png", display->Read().EncodePng());
    display->SetDrawingEnabled(false);
}

} // namespace ui::training
