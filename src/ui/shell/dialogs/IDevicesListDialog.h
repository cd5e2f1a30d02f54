#pragma once

#include "engine/core/Callback.h"
#include "engine/scene/Object.h"
#include "records/DeviceInfo.h"

#include <vector>

namespace ui::shell {

/// Interface of the sensor list that PopupDialog can show. The list must be a descendant of the dialog's
/// `deviceListContainer`.
class IDevicesListDialog {
public:
    virtual ~IDevicesListDialog() = default;
    virtual void SetDevicesList(const std::vector<records::DeviceInfo>& devices, engine::Object& parent) = 0;
    engine::Callback<records::DeviceInfo> onDeviceSelected;

    /// Returns the height of the dialog's body for this number of sensors. A list of more than two sensors scrolls.
    static int HeightFor(size_t deviceCount) {
        constexpr int rowHeight = 150, margin = 15, maxHeight = 455;
        return deviceCount > 2 ? maxHeight : int(deviceCount) * rowHeight + margin;
    }
};

} // namespace ui::shell
