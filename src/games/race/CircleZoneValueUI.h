#pragma once

#include "widgets/Image.h"

namespace games::race {

/// A round instrument: a needle, and an arc that shows a zone. Values are 0..1, angles clockwise from the foot.
class CircleZoneValueUI : public engine::Component {
public:
    engine::Ref<widgets::Image> zoneTex; ///< filled all round, clockwise from its top
    engine::Ref<engine::Object> valueRT; ///< points up by itself
    float minFillZoneEuler = 0, maxFillZoneEuler = 360;
    int zoneStartFillOrigin = 0; ///< where the arc begins: foot, right, top, left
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
