#pragma once

#include "engine/render/Light.h"
#include "engine/scene/Object.h"
#include "games/defense/day/TimeController.h"

namespace games::defense {

/// Moves the sun around the scene once per in-game day, and changes the sun's intensity. EmbientLightController does
/// the same, and also controls the moon and the ambient light. A scene must contain only one of these two components.
class DayLightChanger : public engine::Component {
public:
    engine::Curve SunCurve; ///< factor for the sun's intensity, by time of day (0..1)
    engine::Ref<engine::Light> Sun;
    engine::Ref<IManageTime> managerTimeObject; ///< if null, the clock on this object is used

    void OnStarted() override {
        sunIntensity = Sun->intensity;
        if (!managerTimeObject)
            managerTimeObject = Get<IManageTime>();
    }
    void OnFrame(float) override {
        const double day = managerTimeObject->HourOfDay() / 24;
        Sun->intensity = sunIntensity * SunCurve.At(float(day));
        const double turn = day + 0.25 > 1 ? day - 0.75 : day + 0.25;
        Sun->GetTransform().SetLocalEuler({float(360 - 360 * turn), 180, 0});
    }

private:
    float sunIntensity = 0;

    BOOST_DESCRIBE_CLASS(DayLightChanger, (Component), (SunCurve, Sun, managerTimeObject), (), ())
};

} // namespace games::defense
