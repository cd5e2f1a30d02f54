#pragma once

#include "widgets/Image.h"

namespace games::race {

/// A round gauge with a needle, and an arc that shows a zone. Values are 0..1, angles are in degrees, clockwise from
/// the bottom.
class CircleZoneValueUI : public engine::Component {
public:
    engine::Ref<widgets::Image> zoneTex; ///< the arc: an image with radial fill, clockwise from the top
    engine::Ref<engine::Object> valueRT; ///< the needle; it points up if its rotation is 0
    float minFillZoneEuler = 0, maxFillZoneEuler = 360;
    int zoneStartFillOrigin = 0; ///< start of the arc: 0 bottom, 1 right, 2 top, 3 left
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
