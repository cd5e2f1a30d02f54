#pragma once

#include "engine/core/Maths.h"
#include "widgets/drawing/Sprite.h"

#include <boost/describe.hpp>

namespace ui::shell {

enum class EDeviceListType { Miotra = 0, Veltra = 1, Headband = 2, Dvrn = 3 };
BOOST_DESCRIBE_ENUM(EDeviceListType, Miotra, Veltra, Headband, Dvrn)

/// The icon for one kind of sensor in lists.
struct DeviceListItem {
    EDeviceListType device = EDeviceListType::Miotra;
    widgets::SpriteRef icon, addIcon; ///< two images on top of each other; setAddIconToTop selects the upper one
    bool overrideNotSelected = false; ///< if true, the icon has the colour below while it isn't selected
    engine::Color overrideNotSelectedColor{0};
    bool setAddIconToTop = false;
};
BOOST_DESCRIBE_STRUCT(DeviceListItem, (),
                      (device, icon, addIcon, overrideNotSelected, overrideNotSelectedColor, setAddIconToTop))

} // namespace ui::shell
