#include "app/Application.h"
#include "app/Mailbox.h"
#include "cloud/auth/AuthManager.h"
#include "cloud/auth/FacebookAuth.h"
#include "cloud/content/ContentDataManager.h"
#include "cloud/data/RemoteConfigManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/MemoryFolder.h"
#include "engine/host/Phone.h"
#include "engine/net/Network.h"
#include "framework/ApplicationSignals.h"
#include "framework/texts/GetString.h"
#include "startup/ApplicationInstance.h"
#include "startup/DeviceSettings.h"
#include "startup/SessionContent.h"
#include "ui/shell/dialogs/ToastDialog.h"
#include "ui/shell/welcome/StartUpSequence.h"
#include "widgets/Label.h"

#include <gtest/gtest.h>

using cloud::AuthManager;
using cloud::ContentDataManager;
using startup::ApplicationInstance;

namespace {

/// Runs the whole application without its screens. The tests make the calls that the screens would make.
class StartTest : public testing::Test, public engine::LifetimeTracked {
protected:
    StartTest() {
        engine::SetDataFolder(folder);
        engine::Clock::Get().SetSpeed(10);
        Start();
    }
    ~StartTest() override {
        application.reset();
        engine::Network::Get().SetState(engine::NetworkState::On);
        engine::Delete(folder);
    }

    void Start() {
        application.reset();
        application = std::make_unique<app::Application>(engine::Host::View::Hidden, "MainWindow");
        framework::ApplicationSignals::Instance().ToastOnNetworkFailover.Add(
            {this, [this](const std::string&, const std::string&, engine::Callback<> again) {
                 ++failures;
                 retry = again;
             }});
        StopStartUpSequence();
    }

    /// Stops the startup sequence of the welcome screen, because its loads would cancel those of the tests.
    void StopStartUpSequence() {
        auto& startUp = *engine::World::Get().Find<ui::shell::StartUpSequence>();
        ASSERT_TRUE(Until([&] { return startUp.CurrentStage() == ui::shell::StartUpSequence::Stage::Loading; }));
        startUp.StopAllRoutines();
    }

    bool Until(const std::function<bool()>& holds) {
        return Eventually(holds, [this] { application->GetHost().RunFrame(); });
    }
    template <class Load>
    bool Ends(Load load) {
        auto ended = std::make_shared<bool>(false);
        load(engine::Callback<>(this, [ended] { *ended = true; }));
        return Until([&] { return *ended; });
    }

    bool LoadAll() {
        return Ends([](auto done) { ApplicationInstance::Instance()->LoadAppData(done, {}, {}); });
    }

    static bool IsCatalogueComplete() {
        auto catalogue = ContentDataManager::Instance()->Methodologes();
        size_t methods = 0;
        for (auto& item : catalogue ? catalogue->methodologyItems : std::vector<records::MethodologyItemModel>())
            methods += item.methodology.size();
        return methods >= 5;
    }

    const std::filesystem::path folder = MemoryFolder("start");
    std::unique_ptr<app::Application> application;
    int failures = 0; ///< number of network errors shown to the user
    engine::Callback<> retry; ///< starts loading again after a network error
};

TEST_F(StartTest, LoadsTheCatalogueAndStaysSignedInAfterARestart) {
    auto& auth = *AuthManager::Instance();
    ASSERT_TRUE(Ends([](auto done) { ApplicationInstance::Instance()->LoadPersistentData(done); }));
    auth.InitialSignIn();
    const std::string email = "ann@example.org", password = "correct horse battery";
    ASSERT_TRUE(Ends([&](auto done) {
        auth.OnAccountCreated.Add(done);
        auth.SignUp(records::AuthType::EMAIL, "Ann", email, password);
    }));
    app::Mailbox* mailbox = nullptr;
    ASSERT_TRUE(Until([&] { return (mailbox = engine::World::Get().Find<app::Mailbox>()) != nullptr; }));
    mailbox->OnAction();
    ASSERT_TRUE(Until([&] { return mailbox->action->text == "OK"; }));

    ASSERT_TRUE(Ends([&](auto done) {
        framework::ApplicationSignals::Instance().AuthCompleted.Add(done);
        auth.SignIn(records::AuthType::EMAIL, email, password);
    }));
    EXPECT_TRUE(IsCatalogueComplete());
    EXPECT_EQ(failures, 0);

    Start();
    ASSERT_TRUE(Ends([](auto done) { ApplicationInstance::Instance()->LoadPersistentData(done); }));
    AuthManager::Instance()->InitialSignIn();
    EXPECT_TRUE(Until([] { return AuthManager::Instance()->signedIn(); }));
    EXPECT_TRUE(LoadAll());
    EXPECT_TRUE(IsCatalogueComplete());
    EXPECT_FALSE(startup::SessionContent().FrameDescs().empty()) << "otherwise the target frame would never move";
}

TEST_F(StartTest, MissingNetworkShowsAnErrorAndTheBuiltInCatalogue) {
    engine::Network::Get().SetState(engine::NetworkState::Off);
    bool isLoaded = false;
    ApplicationInstance::Instance()->LoadAppData(engine::Callback<>([&] { isLoaded = true; }), {}, {});
    EXPECT_TRUE(Until([&] { return failures > 0; }));
    EXPECT_TRUE(Ends([](auto done) {
        ContentDataManager::Instance()->OnContentLoadComplete.Add(done);
        ContentDataManager::Instance()->StartLoadContentFromLocal();
    }));
    EXPECT_TRUE(IsCatalogueComplete());

    engine::Network::Get().SetState(engine::NetworkState::On);
    EXPECT_FALSE(isLoaded);
    retry();
    EXPECT_TRUE(Until([&] { return isLoaded; }));
}

TEST_F(StartTest, HeadbandCanBeChosenEvenIfSavingFails) {
    ASSERT_TRUE(Ends([](auto done) { ApplicationInstance::Instance()->LoadPersistentData(done); }));
    engine::Delete(folder / "PersistentData");
    engine::WriteFile(folder / "PersistentData", std::string_view("no folder"));
    startup::DeviceSettings settings;
    EXPECT_NO_THROW(settings.SetRememberedDevices({{{.name = "Headband"}}}));
    EXPECT_EQ(settings.RememberedDevices().deviceDescs.size(), 1u);
    EXPECT_NO_THROW(settings.SetSelectedDeviceType(records::EGameDeviceType::Veltra));
}

TEST_F(StartTest, RemoteConfigLocksMethodsAndSetsSensorLists) {
    startup::DeviceSettings settings;
    settings.Subscribe();
    auto& remote = cloud::RemoteConfigManager::Instance();
    const auto isLocked = [](uint32_t method) {
        for (const auto& group : ContentDataManager::Instance()->Methodologes()->methodologyItems)
            for (const auto& entry : group.methodsScrollViewEntryModel)
                if (entry.isMethodology() && entry.entryItemId == method)
                    return entry.entryLocked;
        throw std::out_of_range("no such method");
    };
    ASSERT_TRUE(LoadAll());
    EXPECT_FALSE(isLocked(1));
    remote.ReadSearchBlockListOnCompleted.Raise({true, {"17"}});
    remote.ReadSorelWhiteListOnCompleted.Raise({true, {"18"}});
    remote.ReadTrainingLockListOnCompleted.Raise({false, true, {}, {1}});
    EXPECT_TRUE(isLocked(1));
    EXPECT_EQ(settings.SearchBlockList().snList, std::vector<std::string>{"17"});
    EXPECT_EQ(settings.SorelWhiteList().snList, std::vector<std::string>{"18"});
    EXPECT_EQ(settings.WhiteListSettings().minVlFwVersion,
              ContentDataManager::Instance()->DeviceWhiteListSettings().minVlFwVersion);
    EXPECT_NE(settings.WhiteListSettings().minVlFwVersion, "");
}

TEST_F(StartTest, LanguageDeterminesTheSignInMethods) {
    EXPECT_TRUE(cloud::FacebookAuth::IsFacebookAuthEnable);
    engine::Phone::Get().SetSystemLanguage("Russian");
    EXPECT_EQ(framework::GetString("btn_yes"), "Да") << "the language can change while the application runs";
    Start();
    EXPECT_FALSE(cloud::FacebookAuth::IsFacebookAuthEnable);
    engine::Phone::Get().SetSystemLanguage("English");
}

TEST_F(StartTest, LinkThatNoProgramOpensShowsAMessage) {
    engine::Phone::Get().onOpenUrlFailed.Raise();
    const auto* message = ui::shell::ToastDialog::Instance()->GetObject().GetInSubtree<widgets::Label>(true);
    EXPECT_TRUE(Until([&] { return message->text == framework::GetString("error_unopened"); }));
}

} // namespace
