#pragma once

#include "engine/core/Maths.h"
#include "widgets/drawing/Sprite.h"

#include <boost/describe.hpp>

namespace ui::shell {

enum class EDeviceListType { Miotra = 0, Veltra = 1, Headband = 2, Dvrn = 3 };
BOOST_DESCRIBE_ENUM(EDeviceListType, Miotra, Veltra, Headband, Dvrn)

/// The icon that represents one type of sensor in a list.
struct DeviceListItem {
    EDeviceListType device = EDeviceListType::Miotra;
    widgets::SpriteRef icon, addIcon; ///< the icon's two layers; `addIcon` is the upper one if setAddIconToTop is true
    bool overrideNotSelected = false; ///< if true, the icon has overrideNotSelectedColor while it isn't selected
    engine::Color overrideNotSelectedColor{0};
    bool setAddIconToTop = false;
};
BOOST_DESCRIBE_STRUCT(DeviceListItem, (),
                      (device, icon, addIcon, overrideNotSelected, overrideNotSelectedColor, setAddIconToTop))

} // namespace ui::shell
