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
    _device->deviceToAppStateList().Add(DeviceToAppState::NeedPreConnect);
    preConnectWaitTime = DefaultPreConnectWaitTime;
    _device->scanner().StartWithoutTimeout(_device->selectedDeviceFilter());
}

void LastDeviceConnector::DisablePreConnect() {
    Log::Info("[LastDeviceConnector][DisablePreConnect] ");
    _device->deviceToAppStateList().Remove(DeviceToAppState::NeedPreConnect);
    allowPreConnect = false;
}

void LastDeviceConnector::OnDeinit() {
    allowPreConnect = false;
    _device->deviceToAppStateList().Remove(DeviceToAppState::NeedPreConnect);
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
    auto& scanner = _device->scanner();
    if (_device->deviceToAppStateList().Contains(DeviceToAppState::NeedPreConnect) && !_device->IsConnected() &&
        scanner.ScanInProgress() && !scanner.ScanTimerEnabled() && _device->restrictions().IsBtExecuteAllowed())
        StartPreConnectIfNeed();
}

void LastDeviceConnector::StartPreConnectIfNeed() {
    Log::Info("[LastDeviceConnector][StartPreConnectIfNeed] Start check");
    auto last = DeviceListManager::GetLastSelectedDevice(true);
    if (last.Address.empty() || last.Name.empty()) {
        Log::Info("[LastDeviceConnector][StartPreConnectIfNeed] No device info for pre connect");
        return DisablePreConnect();
    }
    if (_device->SensorNotNull())
        _device->UnsignSensorStateChanged();
    auto found = _device->scanner().GetDeviceInfoArray();
    auto device = std::ranges::find(found, last.Address, &records::DeviceInfo::Address);
    if (device == found.end() || !_device->deviceToAppStateList().Contains(DeviceToAppState::NeedPreConnect))
        return;
    Log::Info("[LastDeviceConnector][StartPreConnectIfNeed] Founded info for preConnect");
    DisablePreConnect();
    // Should the connection fail, it is tried again only while no search is going on.
    _device->scanner().Stop();
    _device->connection().Connect(*device, true,
                                  _device->WhileAlive([&provider = *_device] { provider.ShowVerifyDialogIfNeed(); }));
}

} // namespace devices
