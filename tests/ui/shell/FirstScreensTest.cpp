#include "app/Application.h"
#include "backend/database/DatabaseThread.h"
#include "backend/NetworkModel.h"
#include "cloud/content/ContentDataManager.h"
#include "cloud/PersistentDataManager.h"
#include "engine/core/Clock.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/FullDisk.h"
#include "engine/core/Log.h"
#include "engine/core/MemoryFolder.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "framework/ApplicationConstants.h"
#include "ui/shell/dialogs/PopupDialog.h"
#include "ui/shell/dialogs/ToastFailover.h"
#include "ui/shell/navigation/BiofeedbackHUD.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/texts/Texts.h"
#include "ui/shell/welcome/WelcomScreen.h"
#include "widgets/InputRouter.h"

#include <gtest/gtest.h>

#include <functional>
#include <optional>
#include <random>

namespace ui::shell {

/// Runs the whole application from its start. TapAnywhere() simulates a user who taps without waiting.
class FirstScreensTest : public testing::Test {
protected:
    FirstScreensTest() {
        engine::SetDataFolder(folder);
        engine::Clock::Get().SetSpeed(10);
        application = std::make_unique<app::Application>(engine::Host::View::Hidden, "MainWindow");
    }
    ~FirstScreensTest() override {
        application.reset();
        engine::Delete(folder);
    }

    void Wait(double seconds) {
        for (double end = engine::Clock::Get().Time() + seconds; engine::Clock::Get().Time() < end;)
            application->GetHost().RunFrame();
    }

    /// Runs frames until `holds` returns true. Returns false if this takes too long.
    template <class Condition>
    bool WaitUntil(Condition holds) {
        return Eventually(holds, [this] { application->GetHost().RunFrame(); });
    }

    void TapAnywhere(int times) {
        std::mt19937 random(7);
        const glm::ivec2 screen = engine::Phone::Get().ScreenSize();
        auto& input = engine::Input::Get();
        for (int i = 0; i < times; ++i) {
            const glm::vec2 place(random() % unsigned(screen.x), random() % unsigned(screen.y));
            input.Press(0, place);
            input.Release(0, place);
            if (i % 5 == 0) {
                input.SetKey(engine::Key::Back, true);
                input.SetKey(engine::Key::Back, false);
            }
            application->GetHost().RunFrame();
        }
    }

    const std::filesystem::path folder = MemoryFolder("taps");
    std::unique_ptr<app::Application> application;
};

class ImpatienceTest : public FirstScreensTest, public testing::WithParamInterface<const char*> {};

/// After random taps, exactly one screen is visible, and it accepts touches.
TEST_P(ImpatienceTest, ScreenStaysUsableAfterQuickTaps) {
    Wait(1);
    if (auto* way = BiofeedbackUISignals::Find(GetParam()))
        way->Raise();
    TapAnywhere(120);
    Wait(15);
    PopupDialog::Instance()->Hide();
    Wait(1);
    auto& display = *engine::World::Get().Find<BiofeedbackHUD>();
    for (auto type : engine::EnumValues<EUIScreens>())
        if (auto* screen = display.GetMapedUIScreen(type)) {
            EXPECT_EQ(screen->GetObject().IsActive(), type == display.CurrentScreenType) << engine::EnumName(type);
        }
    EXPECT_EQ(display.GetMapedUIScreen(display.CurrentScreenType)->State, framework::ScreenState::Showing);
    EXPECT_FALSE(widgets::InputRouter::Get().ignorePointerInput);
}

INSTANTIATE_TEST_SUITE_P(Screens, ImpatienceTest,
                         testing::Values("none: welcome screen", "WS_WelcomeToLoginButtonPressed"));

TEST_F(FirstScreensTest, SwipeIsIgnoredWhileDialogIsOpen) {
    Wait(1);
    auto& welcome = *engine::World::Get().Find<WelcomScreen>();
    welcome.GoBack();
    ASSERT_TRUE(WaitUntil([&] { return welcome.start->IsActive(); }));
    Wait(1);
    const auto strokeUp = [&] {
        const glm::vec2 middle = glm::vec2(engine::Phone::Get().ScreenSize()) / 2.0f;
        engine::Input::Get().Press(0, middle);
        Wait(0.1);
        engine::Input::Get().Release(0, middle + glm::vec2(0, 300));
        Wait(1);
        return engine::World::Get().Find<BiofeedbackHUD>()->CurrentScreenType;
    };
    EXPECT_EQ(strokeUp(), EUIScreens::WelcomScreen);
    PopupDialog::Instance()->OnLeftClick();
    EXPECT_EQ(strokeUp(), EUIScreens::LoginScreen);
}

/// Both a full disk and a file in place of the data folder prevent the application from saving anything.
TEST_F(FirstScreensTest, MissingStorageShowsErrorUntilAvailable) {
    std::optional<FullDisk> fullDisk;
    const struct {
        const char* title;
        std::function<void()> prevent, allow;
    } cases[] = {
        {"title_no_storage", [this] { engine::WriteFile(folder, "no folder"); }, [this] { engine::Delete(folder); }},
        {"error_content_no_room", [&] { fullDisk.emplace(); }, [&] { fullDisk.reset(); }},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.title);
        application.reset();
        engine::Delete(folder);
        each.prevent();
        application = std::make_unique<app::Application>(engine::Host::View::Hidden, "MainWindow");
        const auto& start = *engine::World::Get().Find<WelcomScreen>()->start;
        for (int attempt = 0; attempt < 2; ++attempt) {
            ASSERT_TRUE(WaitUntil([] { return PopupDialog::Instance()->IsOpen(); }));
            EXPECT_FALSE(start.IsActive());
            const auto* title = PopupDialog::Instance()->GetObject().FindChild("content/frame/header/title");
            EXPECT_EQ(title->Get<widgets::Label>()->text, GetString(each.title));
            if (attempt == 1)
                each.allow();
            PopupDialog::Instance()->OnOneBtnClick();
        }
        EXPECT_TRUE(WaitUntil([&] { return start.IsActive(); }));
    }
}

/// Confirms the e-mail addresses of all accounts, as if the users had opened the links in their e-mails.
static void ConfirmAllAddresses() {
    backend::Database(engine::DataFolder() / "backend" / backend::DatabaseThread::databaseName)
        .Run("UPDATE accounts SET verified = 1");
}

/// Simulates a storage error: the user's records can't be read until the second retry.
TEST_F(FirstScreensTest, UnreadableUserDataOffersRetry) {
    constexpr auto permission = "android.permission.BLUETOOTH_CONNECT";
    engine::Phone::Get().SetPermission(permission, false);
    std::string broken = "ReadChildren";
    backend::Backend::Use(backend::WithNetworkModel(backend::Backend::Get(), [&](const std::string& call) {
        return backend::NetworkConditions{
            0, {call == broken ? backend::ErrorCode::StorageFailed : backend::ErrorCode::None, ""}};
    }));
    const auto& accounts = *backend::Backend::Get().accounts;
    backend::Backend::Get().accounts->SignUp("ann@example.org", "correct horse", {});
    ASSERT_TRUE(Eventually([&] { return accounts.CurrentUser(); }, [] { engine::MainQueue::Get().Run(); }));
    ConfirmAllAddresses();
    cloud::PersistentDataManager::Instance()->LoadDataSync();
    cloud::PersistentDataManager::Instance()->UserData()->SetUser({.authSystem = records::AuthType::GOOGLE});
    const auto& start = *engine::World::Get().Find<WelcomScreen>()->start;
    for (int attempt = 0; attempt < 2; ++attempt) {
        ASSERT_TRUE(WaitUntil([] { return PopupDialog::Instance()->IsOpen(); }));
        EXPECT_FALSE(start.IsActive());
        if (attempt == 1)
            broken.clear();
        PopupDialog::Instance()->OnOneBtnClick();
    }
    EXPECT_TRUE(WaitUntil([&] { return start.IsActive(); }));
    EXPECT_TRUE(engine::Phone::Get().HasPermission(permission)) << "the application must request the permission";
}

/// Simulates an account service that is slow to report the signed-in user. After that, the first call to Reload()
/// fails.
class SlowAccounts : public backend::IAccounts {
public:
    explicit SlowAccounts(std::shared_ptr<IAccounts> inner) : inner(std::move(inner)) {}
    void Answer() {
        hasAnswered = true;
        inner->AddListener(listener);
    }

    void AddListener(engine::Callback<> follower) override { listener = follower; }
    void RemoveListener(const engine::Callback<>& follower) override { inner->RemoveListener(follower); }
    std::optional<backend::Account> CurrentUser() const override {
        return hasAnswered ? inner->CurrentUser() : std::nullopt;
    }
    void Reload(backend::Done done) override {
        isReached ? inner->Reload(done) : done({backend::ErrorCode::Offline, "no network"});
        isReached = true;
    }
    void SignUp(const std::string& email, const std::string& password, backend::Done done) override {
        inner->SignUp(email, password, done);
    }
    void SignIn(const backend::Credential& credential, backend::Done done) override { inner->SignIn(credential, done); }
    void SignOut() override { inner->SignOut(); }
    void UpdateProfile(const std::string& name, const std::string& photo, backend::Done done) override {
        inner->UpdateProfile(name, photo, done);
    }
    void SendVerificationMail(backend::Done done) override { inner->SendVerificationMail(done); }
    void SendPasswordResetMail(const std::string& email, backend::Done done) override {
        inner->SendPasswordResetMail(email, done);
    }
    bool HasMailServer() const override { return inner->HasMailServer(); }

private:
    std::shared_ptr<IAccounts> inner;
    engine::Callback<> listener;
    bool hasAnswered = false, isReached = false;
};

TEST_F(FirstScreensTest, SignedInUserReachesMenuDespiteSlowAccountService) {
    auto services = backend::Backend::Get();
    const auto accounts = std::make_shared<SlowAccounts>(services.accounts);
    services.accounts = accounts;
    backend::Backend::Use(services);
    accounts->SignUp("ann@example.org", "correct horse", {});
    auto& welcome = *engine::World::Get().Find<WelcomScreen>();
    ASSERT_TRUE(WaitUntil([] { return cloud::ContentDataManager::Instance()->Methodologes() != nullptr; }));
    Wait(20);
    EXPECT_FALSE(welcome.start->IsActive()) << "the button would open the sign-in screen";

    cloud::PersistentDataManager::Instance()->UserData()->SetUser({.authSystem = records::AuthType::GOOGLE});
    ConfirmAllAddresses();
    accounts->Answer();
    ASSERT_TRUE(WaitUntil([] { return PopupDialog::Instance()->IsOpen(); }));
    EXPECT_FALSE(welcome.start->IsActive());
    PopupDialog::Instance()->OnOneBtnClick();
    ASSERT_TRUE(WaitUntil([&] { return welcome.start->IsActive(); }));
    welcome.OnStartPressed();
    EXPECT_EQ(engine::World::Get().Find<BiofeedbackHUD>()->CurrentScreenType, EUIScreens::MethodsSelectionScreenOne);
}

/// Users of a version that is no longer supported can open the store, but can't continue.
TEST_F(FirstScreensTest, OutdatedVersionOnlyOpensStore) {
    auto& version = engine::Phone::Get().applicationVersion;
    const std::string usual = std::exchange(version, "0.9");
    auto* welcome = engine::World::Get().Find<WelcomScreen>();
    Wait(1);
    ASSERT_TRUE(WaitUntil([&] { return !welcome->loading->IsActive(); }));
    EXPECT_FALSE(welcome->start->IsActive());
    welcome->OnStartPressed();
    welcome->GoBack();
    PopupDialog::Instance()->OnLeftClick();
    EXPECT_FALSE(welcome->Get<WelcomeSreenSwipe>()->IsEnabled());
    Wait(1);
    EXPECT_EQ(engine::World::Get().Find<BiofeedbackHUD>()->CurrentScreenType, EUIScreens::WelcomScreen);
    engine::LogCapture log;
    engine::World::Get().Find<ToastFailover>()->OnRetryClick();
    EXPECT_TRUE(log.Contains("Opening " + framework::ApplicationConstants::ClientStoreUpdateURL()));
    version = usual;
}

} // namespace ui::shell
