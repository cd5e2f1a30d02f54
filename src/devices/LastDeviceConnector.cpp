#include "devices/LastDeviceConnector.h"

#include "devices/DeviceListManager.h"
#include "devices/DeviceProvider.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"

#include <algorithm>

namespace devices {

namespace Log = engine::Log;

void LastDeviceConnector::SetupPreConnect() {
    Log::Info("[LastDeviceConnector][SetupPreConnect] ");
    provider->deviceToAppStateList().Add(DeviceToAppState::NeedPreConnect);
    preConnectWaitTime = DefaultPreConnectWaitTime;
    provider->scanner().StartWithoutTimeout(provider->selectedDeviceFilter());
}

void LastDeviceConnector::DisablePreConnect() {
    Log::Info("[LastDeviceConnector][DisablePreConnect] ");
    provider->deviceToAppStateList().Remove(DeviceToAppState::NeedPreConnect);
    allowPreConnect = false;
}

void LastDeviceConnector::OnDeinit() {
    allowPreConnect = false;
    provider->deviceToAppStateList().Remove(DeviceToAppState::NeedPreConnect);
    preConnectWaitTime = DefaultPreConnectWaitTime;
}

void LastDeviceConnector::OnUpdate() {
    if (!allowPreConnect)
        return;
    if (preConnectWaitTime > 0) {
        preConnectWaitTime -= engine::Clock::Get().Delta();
        return;
    }
    preConnectWaitTime = DefaultPreConnectWaitTime;
    auto& scanner = provider->scanner();
    if (provider->deviceToAppStateList().Contains(DeviceToAppState::NeedPreConnect) && !provider->IsConnected() &&
        scanner.ScanInProgress() && !scanner.ScanTimerEnabled() && provider->restrictions().IsBtExecuteAllowed())
        StartPreConnectIfNeed();
}

void LastDeviceConnector::StartPreConnectIfNeed() {
    Log::Info("[LastDeviceConnector][StartPreConnectIfNeed] Start check");
    auto last = DeviceListManager::GetLastSelectedDevice(true);
    if (last.Address.empty() || last.Name.empty()) {
        Log::Info("[LastDeviceConnector][StartPreConnectIfNeed] No device info for pre connect");
        return DisablePreConnect();
    }
    if (provider->SensorNotNull())
        provider->UnsignSensorStateChanged();
    auto found = provider->scanner().GetDeviceInfoArray();
    auto device = std::ranges::find(found, last.Address, &records::DeviceInfo::Address);
    if (device == found.end() || !provider->deviceToAppStateList().Contains(DeviceToAppState::NeedPreConnect))
        return;
    Log::Info("[LastDeviceConnector][StartPreConnectIfNeed] Founded info for preConnect");
    DisablePreConnect();
    // Stop the search, because DeviceConnection retries a failed connection only while no search is running.
    provider->scanner().Stop();
    provider->connection().Connect(
        *device, true, provider->SkipAfterDeinit([&provider = *provider] { provider.ShowVerifyDialogIfNeed(); }));
}

} // namespace devices
