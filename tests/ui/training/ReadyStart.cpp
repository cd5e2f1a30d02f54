#include "ReadyStart.h"

#include "app/Mailbox.h"
#include "cloud/auth/AuthManager.h"
#include "cloud/content/ContentDataManager.h"
#include "cloud/PersistentDataManager.h"
#include "devices/DeviceListManager.h"
#include "framework/ApplicationSignals.h"
#include "framework/RuntimeAppContext.h"
#include "training/DeviceManager.h"
#include "ui/shell/BiofeedbackUISignals.h"

namespace ui::training {

void ReadyStart::Show(framework::ScreenShowAnimationDir moveFromScreenSide) {
    ShellScreen::Show(moveFromScreenSide);
    StartRoutine(Begin());
}

/// With a new account, whose address is confirmed at once. The content is loaded with the user's data.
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

/// The first one of the first method.
void ReadyStart::InstallGame() {
    auto& content = *cloud::ContentDataManager::Instance();
    auto& context = framework::RuntimeAppContext::Instance();
    auto& items = content.Methodologes()->methodologyItems;
    auto item = std::ranges::find_if(
        items, [](auto& each) { return !each.methodology.empty() && each.methodology.front().id == 1; });
    context.SelectedGroupMethodologyTypeIndex = int32_t(item - items.begin());
    context.SelectedGameInfoId = content.GameInfoEntries()[1].front().gameInfo->id;
    content.StartGameDownload();
}

engine::Routine ReadyStart::Begin() {
    cloud::PersistentDataManager::Instance()->LoadDataSync();
    co_await SignIn();
    auto& content = *cloud::ContentDataManager::Instance();
    auto* manager = ::training::DeviceManager::Instance();
    manager->BeginScanDevice(3);
    co_await engine::Seconds(4);
    const auto headband = manager->FoundedDevicesInfo().at(0);
    devices::DeviceListManager::SaveDevice(headband);
    manager->Connect(headband, true, [] {});
    InstallGame();
    co_await engine::Until([&content] { return content.AssetBundles().size() == 2; });
    content.UnloadGameAssetBundles();
    shell::BiofeedbackUISignals::Instance().WS_WelcomeToMethodSelectButtonPressed.Raise();
}

} // namespace ui::training
