#pragma once

#include "engine/core/Callback.h"
#include "engine/scene/Object.h"
#include "records/DeviceInfo.h"

#include <vector>

namespace ui::shell {

/// A list of sensors in a dialog. PopupDialog searches for this interface below its `deviceListContainer`.
class IDevicesListDialog {
public:
    virtual ~IDevicesListDialog() = default;
    virtual void SetDevicesList(const std::vector<records::DeviceInfo>& devices, engine::Object& parent) = 0;
    engine::Callback<records::DeviceInfo> onDeviceSelected;

    /// Returns the height of the dialog's body for this number of sensors. Lists of more than two scroll.
    static int HeightFor(size_t deviceCount) {
        constexpr int rowHeight = 150, margin = 15, tallest = 455;
        return deviceCount > 2 ? tallest : int(deviceCount) * rowHeight + margin;
    }
};

} // namespace ui::shell
