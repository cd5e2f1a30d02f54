#include "ReadyStart.h"

#include "app/Mailbox.h"
#include "cloud/auth/AuthManager.h"
#include "cloud/PersistentDataManager.h"
#include "devices/DeviceListManager.h"
#include "framework/ApplicationSignals.h"
#include "training/DeviceManager.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"

namespace ui::training {

void ReadyStart::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    ShellScreen::Show(moveFromScreenSide);
    StartRoutine(Begin());
}

/// Creates an account, confirms its e-mail address at once, and signs in. Signing in also loads the content.
engine::Routine ReadyStart::SignIn() {
    const std::string address = "anna@example.org", password = "correct horse";
    auto& accounts = *cloud::AuthManager::Instance();
    auto& world = engine::World::Get();
    accounts.InitialSignIn();
    accounts.SignUp(records::AuthType::EMAIL, "Anna", address, password);
    co_await engine::Until([&world] { return world.Find<app::Mailbox>(); });
    auto& mailbox = *world.Find<app::Mailbox>();
    mailbox.OnAction();
    co_await engine::Until([&mailbox] { return mailbox.action->TextKey() == "btn_ok"; });
    mailbox.Close();
    bool isReady = false;
    const engine::Callback<> onReady([&isReady] { isReady = true; });
    framework::ApplicationSignals::Instance().AuthCompleted.Add(onReady);
    accounts.SignIn(records::AuthType::EMAIL, address, password);
    co_await engine::Until([&isReady] { return isReady; });
    framework::ApplicationSignals::Instance().AuthCompleted.Remove(onReady);
}

engine::Routine ReadyStart::Begin() {
    cloud::PersistentDataManager::Instance()->LoadDataSync();
    co_await SignIn();
    auto* manager = ::training::DeviceManager::Instance();
    manager->BeginScanDevice(3);
    co_await engine::Seconds(4);
    const auto headband = manager->FoundedDevicesInfo().at(0);
    devices::DeviceListManager::SaveDevice(headband);
    manager->Connect(headband, true, [] {});
    shell::BiofeedbackUISignals::Instance().WS_WelcomeToMethodSelectButtonPressed.Raise();
}

} // namespace ui::training
