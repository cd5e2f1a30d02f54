#pragma once

#include "devices/IDeviceHost.h"

#include <string>

namespace devices {

/// Manages the list of devices that the user has chosen. Main thread only.
class DeviceListManager {
public:
    /// Sets the host that stores the list. If there is none, the list is empty. DeviceProvider sets its host, and
    /// removes it in Deinit().
    static void SetHost(IDeviceHost* value) { host = value; }

    static bool CheckAnyDeviceSaved();
    static bool HaveSomeDevices() { return CheckAnyDeviceSaved(); }
    static bool CheckAnyDeviceSelected();
    /// Returns the selected device if its product line is available. Otherwise, with `checkGameDeviceTypeIfNotFound`,
    /// returns the available device that was selected longest ago (deliberately not the latest one). Returns an empty
    /// record if there is none.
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
