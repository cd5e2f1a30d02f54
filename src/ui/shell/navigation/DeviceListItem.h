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
    widgets::SpriteRef icon, addIcon; ///< the second one lies on the first, or below it
    bool overrideNotSelected = false; ///< a colour of its own while nobody touches it
    engine::Color overrideNotSelectedColor{0};
    bool setAddIconToTop = false;
};
BOOST_DESCRIBE_STRUCT(DeviceListItem, (),
                      (device, icon, addIcon, overrideNotSelected, overrideNotSelectedColor, setAddIconToTop))

} // namespace ui::shell
