#pragma once

#include "framework/core/EPlaceOrientation.h"
#include "widgets/Image.h"

namespace games::columns {

/// Base of the horizontal or vertical bars that show the player's value and the target frame. They fill their parent's
/// width or height.
class DeviceViewBase : public engine::Component {
public:
    framework::core::EPlaceOrientation orientation = framework::core::EPlaceOrientation::VERTICAL;

    virtual void SetColor(engine::Color color) = 0;

protected:
    static float GetPercentF(int percent) { return float(percent) / 100; }

private:
    BOOST_DESCRIBE_CLASS(DeviceViewBase, (Component), (orientation), (), ())
};

} // namespace games::columns
