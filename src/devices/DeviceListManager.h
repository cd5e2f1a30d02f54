#pragma once

#include "devices/IDeviceHost.h"

#include <string>

namespace devices {

/// The devices that the user has chosen before. Main thread.
class DeviceListManager {
public:
    /// Where the list is kept. Device management sets it while it lives; without it the list is empty.
    static void SetHost(IDeviceHost* value) { host = value; }

    static bool CheckAnyDeviceSaved();
    static bool HaveSomeDevices() { return CheckAnyDeviceSaved(); }
    static bool CheckAnyDeviceSelected();
    /// The chosen device, if its line is available. Otherwise, when asked to, the available one that was chosen longest
    /// ago. An empty record stands for none.
    static records::DeviceInfo GetLastSelectedDevice(bool checkGameDeviceTypeIfNotFound);

    static void SaveDevice(const records::DeviceInfo& deviceInfo);
    static void SetSelectedOnlyFor(const std::string& address);
    static void RemoveDevice(const std::string& address);
    static void Clear();

    static int SortAtDateSelect(const records::DeviceDesc& first, const records::DeviceDesc& second);

private:
    static records::DevicesList Load();
    static void Save(const records::DevicesList& list);
    static void Select(records::DevicesList& list, records::DeviceDesc& device);

    static inline IDeviceHost* host = nullptr;
};

} // namespace devices
