#pragma once

#include "framework/core/EPlaceOrientation.h"
#include "widgets/Image.h"

namespace games::columns {

/// Base class of the bars that show the player's value and the range that it must reach. Values from 0 to 100 span the
/// parent's height if `orientation` is VERTICAL, otherwise its width.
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
