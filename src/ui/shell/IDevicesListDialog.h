#pragma once

#include "engine/core/Callback.h"
#include "engine/scene/Object.h"
#include "records/DeviceInfo.h"

#include <vector>

namespace ui::shell {

/// The list of sensors within the popup dialog: a component on the dialog's body for them.
class IDevicesListDialog {
public:
    virtual ~IDevicesListDialog() = default;
    virtual void SetDevicesList(const std::vector<records::DeviceInfo>& devices, engine::Object& parent) = 0;
    engine::Callback<records::DeviceInfo> onDeviceSelected;
};

} // namespace ui::shell
