#include "devices/DeviceListManager.h"

#include "devices/SensorUtils.h"
#include "engine/core/DateTime.h"

#include <algorithm>

namespace devices {

using records::DeviceDesc;
using records::DeviceInfo;

records::DevicesList DeviceListManager::Load() {
    return host ? host->Settings().RememberedDevices() : records::DevicesList();
}

void DeviceListManager::Save(const records::DevicesList& list) {
    if (host)
        host->Settings().SetRememberedDevices(list);
}

void DeviceListManager::Select(records::DevicesList& list, DeviceDesc& device) {
    for (auto& each : list.deviceDescs)
        each.lastSelect = false;
    device.lastSelect = true;
    device.dateSelect = engine::DateTime::LocalNow().Ticks();
}

bool DeviceListManager::CheckAnyDeviceSaved() {
    return !Load().deviceDescs.empty();
}

bool DeviceListManager::CheckAnyDeviceSelected() {
    return std::ranges::any_of(Load().deviceDescs, &DeviceDesc::lastSelect);
}

DeviceInfo DeviceListManager::GetLastSelectedDevice(bool checkGameDeviceTypeIfNotFound) {
    auto devices = Load().deviceDescs;
    if (devices.empty())
        return {};
    auto lines = host->Settings().AvailableDeviceTypes();
    auto isAvailable = [&](const DeviceDesc& device) {
        return std::ranges::count(lines, SensorUtils::GetEDeviceSelectionFromDevType(device.type)) > 0;
    };
    auto selected = std::ranges::find_if(devices, &DeviceDesc::lastSelect);
    if (selected != devices.end() && isAvailable(*selected))
        return DeviceInfo(*selected);
    if (!checkGameDeviceTypeIfNotFound)
        return {};
    std::ranges::stable_sort(devices, [](auto& a, auto& b) { return SortAtDateSelect(a, b) < 0; });
    auto first = std::ranges::find_if(devices, isAvailable);
    return first == devices.end() ? DeviceInfo() : DeviceInfo(*first);
}

void DeviceListManager::SaveDevice(const DeviceInfo& deviceInfo) {
    auto list = Load();
    auto known = std::ranges::find(list.deviceDescs, deviceInfo.Address, &DeviceDesc::address);
    if (known == list.deviceDescs.end()) {
        DeviceDesc device;
        device.userId = host ? host->UserId() : std::string();
        device.type = deviceInfo.Type;
        device.name = deviceInfo.Name;
        device.sensorModel = deviceInfo.SensModel;
        device.address = deviceInfo.Address;
        device.sn = deviceInfo.SerialNumber;
        known = list.deviceDescs.insert(list.deviceDescs.end(), device);
    } else if (known == std::ranges::find(list.deviceDescs, true, &DeviceDesc::lastSelect)) {
        return; // it is already selected, and saving can stop the window for many seconds if the disk is busy
    }
    Select(list, *known);
    Save(list);
}

void DeviceListManager::SetSelectedOnlyFor(const std::string& address) {
    auto list = Load();
    auto device = std::ranges::find(list.deviceDescs, address, &DeviceDesc::address);
    if (device != list.deviceDescs.end() && !address.empty())
        Select(list, *device);
    Save(list);
}

void DeviceListManager::RemoveDevice(const std::string& address) {
    auto list = Load();
    auto device = std::ranges::find(list.deviceDescs, address, &DeviceDesc::address);
    if (device != list.deviceDescs.end())
        list.deviceDescs.erase(device);
    Save(list);
}

void DeviceListManager::Clear() {
    Save({});
}

int DeviceListManager::SortAtDateSelect(const DeviceDesc& first, const DeviceDesc& second) {
    return int(first.dateSelect > second.dateSelect) - int(first.dateSelect < second.dateSelect);
}

} // namespace devices
