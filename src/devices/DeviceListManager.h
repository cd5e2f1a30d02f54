#pragma once

#include "devices/IDeviceHost.h"

#include <string>

namespace devices {

/// Manages the list of devices that the user has chosen. Main thread only.
class DeviceListManager {
public:
    /// Sets the object that stores the list. If it is null, the list is empty, and changes are ignored.
    static void SetHost(IDeviceHost* value) { host = value; }

    static bool CheckAnyDeviceSaved();
    static bool HaveSomeDevices() { return CheckAnyDeviceSaved(); }
    static bool CheckAnyDeviceSelected();
    /// Returns the selected device if its type is one of IDeviceSettings::AvailableDeviceTypes(), otherwise an empty
    /// record. If `checkGameDeviceTypeIfNotFound` is true, returns another saved device of an available type instead of
    /// the empty record. If there are several, returns the least recently selected one, despite the function's name.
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
