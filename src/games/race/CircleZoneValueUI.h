#pragma once

#include "widgets/Image.h"

namespace games::race {

/// A round gauge with a needle, and an arc that shows a range of values. Values are 0..1. Angles are in degrees,
/// measured clockwise, by default from the bottom.
class CircleZoneValueUI : public engine::Component {
public:
    /// Radially filled image that shows a range of values as an arc, such as the range that the player's value must
    /// reach. If the image's rotation is 0, the arc must start at the top and run clockwise. SetZone() sets the
    /// rotation and the length of the arc.
    engine::Ref<widgets::Image> zoneTex;
    engine::Ref<engine::Object> valueRT; ///< the needle; must point up if its rotation is 0
    float minFillZoneEuler = 0, maxFillZoneEuler = 360; ///< angles of the values 0 and 1
    int zoneStartFillOrigin = 0; ///< side from which the arc's angles are measured: 0 bottom, 1 right, 2 top, 3 left
    float valueStartAngle = 180;

    float CalcEulerAngle(float part) const { return minFillZoneEuler + (maxFillZoneEuler - minFillZoneEuler) * part; }
    void SetValue(float value);
    void SetZone(float bottom, float top);
    void SetZoneVisible(bool visible);

    void OnStarted() override { SetValue(0); }

private:
    BOOST_DESCRIBE_CLASS(CircleZoneValueUI, (Component),
                         (zoneTex, valueRT, minFillZoneEuler, maxFillZoneEuler, zoneStartFillOrigin, valueStartAngle),
                         (), ())
};

} // namespace games::race
