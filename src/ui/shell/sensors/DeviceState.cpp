#include "ui/shell/sensors/DeviceState.h"

#include "training/DeviceManager.h"
#include "ui/shell/texts/Texts.h"
#include "widgets/Palette.h"

namespace ui::shell {

using devices::EDevicePowerState;

static constexpr double updateDelay = 0.5; ///< seconds between updates of the displayed state

static engine::Color ColorOf(EDevicePowerState state) {
    switch (state) {
    case EDevicePowerState::DEVICE_LOW_POWER:
        return {0.95f, 0.68f, 0.1f, 1};
    case EDevicePowerState::DEVICE_CRITICALLY_POWER:
        return widgets::Palette::ColorBad;
    default:
        return widgets::Palette::ColorDovrinAdd;
    }
}

static const char* TextOf(EDevicePowerState state) {
    switch (state) {
    case EDevicePowerState::DEVICE_LOW_POWER:
        return "text_game_low_battery";
    case EDevicePowerState::DEVICE_CRITICALLY_POWER:
        return "text_game_critical_battery";
    default:
        return "device_state_connected";
    }
}

engine::Routine DeviceState::UpdatePeriodically() {
    for (;;) {
        Update();
        co_await engine::Seconds(updateDelay);
    }
}

void DeviceState::Update() {
    auto* device = training::DeviceManager::Instance();
    const bool isConnected = device && device->ConnectionState() == devices::EDeviceConnectionState::DEVICE_CONNECTED;
    batteryGO->SetActive(isConnected);
    waitGO->SetActive(!isConnected);
    if (isConnected)
        ShowBattery(device->DevicePowerState(), device->BatteryValue());
    else
        connectionTextLabel->text = GetString("device_state_disconnected");
}

void DeviceState::ShowBattery(EDevicePowerState state, int percent) {
    connectionTextLabel->text = GetString(TextOf(state));
    batteryValue->text = std::to_string(percent) + "%";
    batteryProgressBar->SetValue(float(percent) * 0.01f);
    batteryForegroundTexture->color = ColorOf(state);
}

} // namespace ui::shell
