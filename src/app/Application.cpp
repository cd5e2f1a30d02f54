#include "app/Application.h"

#include "app/Components.h"
#include "app/KeyboardControl.h"
#include "app/PictureChooser.h"
#include "device_sdk/SimulatedSensors.h"
#include "engine/assets/AssetFiles.h"
#include "engine/assets/AssetsFolderLock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "engine/scene/World.h"
#include "framework/texts/GetString.h"
#include "framework/texts/SLocalizationManager.h"
#include "game_host/binding/ConnectGamesToApplication.h"
#include "ui/shell/dialogs/UserDialogs.h"

namespace app {

using device_sdk::SimulatedSensors;

/// Puts the simulated sensors out of range while Bluetooth is off.
static void UpdateSimulatedSensorRange(engine::BluetoothState state) {
    if (state == engine::BluetoothState::On || state == engine::BluetoothState::Off)
        SimulatedSensors::RunCommand(state == engine::BluetoothState::On ? "range 1" : "range 0");
}

static void LoadTexts() {
    framework::SLocalizationManager::Instance().Init();
}

static void OnOpenUrlFailed() {
    framework::IUserDialogs::Get().ShowToast(framework::ToastMsgType::Error, framework::GetString("error_unopened"), 3);
}

Application::SetupBeforeDisplay::SetupBeforeDisplay(const std::filesystem::path& assets) {
    engine::LockAssetsFolder();
    engine::MountAssets(std::make_shared<engine::AssetFolder>(engine::AssetsFolder()));
    engine::SetAssetOverrideFolder(assets);
    RegisterAllComponents();
    game_host::ConnectGamesToApplication();
    framework::IUserDialogs::Set(std::make_shared<ui::shell::UserDialogs>());
    LoadTexts();
    engine::Phone::Get().onLanguageChanged.Add(LoadTexts);
    if (!SimulatedSensors::UseApplicationClock())
        engine::Log::Warning(
            "The simulated sensors run in real time, because their library can't use the application's clock");
    engine::Phone::Get().onBluetoothStateChanged.Add(UpdateSimulatedSensorRange);
    engine::Phone::Get().onOpenUrlFailed.Add(OnOpenUrlFailed);
    engine::PictureFilePicker::Get().show = PictureChooser::Show;
}

Application::Application(engine::Host::View view, const std::string& scene, const std::filesystem::path& assets)
    : setupBeforeDisplay(assets), host(view) {
    engine::World::Get().Load(scene);
    if (view == engine::Host::View::Window)
        KeyboardControl::Create();
}

} // namespace app
