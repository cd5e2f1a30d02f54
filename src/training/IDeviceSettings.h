#pragma once

#include "records/AppContextPersistentData.h"
#include "records/DeviceWhiteListSettings.h"
#include "records/EDeviceSignalFilterType.h"
#include "records/EGameDeviceType.h"
#include "records/SearchBlockList.h"
#include "records/SorelWhiteList.h"
#include "widgets/text/LocalizedText.h"

#include <functional>
#include <string>
#include <vector>

namespace training {

/// Provides the settings for sensors, and shows the application's dialogs. Main thread only, unless noted.
class IDeviceSettings {
public:
    virtual ~IDeviceSettings() = default;

    /// Returns the device types that can be selected. SetSelectedDeviceType() throws for all others.
    virtual std::vector<records::EGameDeviceType> AvailableDeviceTypes() const = 0;
    virtual records::EGameDeviceType SelectedDeviceType() const = 0; ///< can be called on any thread
    virtual void SetSelectedDeviceType(records::EGameDeviceType type) = 0;
    virtual records::DevicesList RememberedDevices() const = 0;
    virtual void SetRememberedDevices(const records::DevicesList& list) = 0;
    virtual records::EDeviceSignalFilterType SelectedDeviceSignalFilterType() const = 0;
    virtual void SetSelectedDeviceSignalFilterType(records::EDeviceSignalFilterType type) = 0;

    /// This function and the next two can be called on any thread.
    virtual records::DeviceWhiteListSettings WhiteListSettings() const = 0;
    virtual records::SorelWhiteList SorelWhiteList() const = 0;
    virtual records::SearchBlockList SearchBlockList() const = 0;

    /// Shows a dialog with one button. Calls `onDone` when the user presses the button or closes the dialog.
    virtual void ShowOneButtonsDialog(const widgets::LocalizedText& title, const widgets::LocalizedText& msg,
                                      const widgets::LocalizedText& btnLabel, std::function<void()> onDone) = 0;
    /// Returns the system's music volume, 0 to 1. Throws if it can't be read.
    virtual float MusicVolume() const = 0;
};

} // namespace training
