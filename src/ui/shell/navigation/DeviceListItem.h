#pragma once

#include "engine/core/Maths.h"
#include "widgets/drawing/Sprite.h"

#include <boost/describe.hpp>

namespace ui::shell {

enum class EDeviceListType { Miotra = 0, Veltra = 1, Headband = 2, Dvrn = 3 };
BOOST_DESCRIBE_ENUM(EDeviceListType, Miotra, Veltra, Headband, Dvrn)

/// How sensors of one kind look in lists.
struct DeviceListItem {
    EDeviceListType device = EDeviceListType::Miotra;
    widgets::SpriteRef icon, addIcon; ///< drawn on top of each other; setAddIconToTop sets the order
    bool overrideNotSelected = false; ///< uses the colour below while not selected
    engine::Color overrideNotSelectedColor{0};
    bool setAddIconToTop = false;
};
BOOST_DESCRIBE_STRUCT(DeviceListItem, (),
                      (device, icon, addIcon, overrideNotSelected, overrideNotSelectedColor, setAddIconToTop))

} // namespace ui::shell
