#pragma once

#include "engine/render/Light.h"
#include "games/defense/day/TimeController.h"
#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

/// Sun and moon, which take turns, and the light from everywhere.
class EmbientLightController : public DefenseComponent {
public:
    engine::Ref<IManageTime> managerTimeObject; ///< none: on this object
    engine::Ref<engine::Light> sunLight, moonLight;
    float sunriseHour = 6, sunsetHour = 20; ///< these and the strengths below: unless the game's settings have some
    engine::Color dayAmbietLight{1}, nigthAmbietLight{1};
    engine::Curve lightChangeCurve; ///< how much day there is, by how steeply the sun shines down: -1..1
    float maxSunLightIntensity = 1, maxMoonLightIntensity = 0.4f;

    float Daylight() const { return daylight; } ///< 0 at night, 1 at noon
    static double CalculateTimeDifference(double fromTime, double toTime); ///< in hours, also past midnight

    void OnGameEntered() override;
    void OnGameFrame(float) override;

private:
    void RotateSun();
    void UpdateLightSettings();

    float daylight = 1;

    BOOST_DESCRIBE_CLASS(EmbientLightController, (DefenseComponent),
                         (managerTimeObject, sunLight, moonLight, sunriseHour, sunsetHour, dayAmbietLight,
                          nigthAmbietLight, lightChangeCurve, maxSunLightIntensity, maxMoonLightIntensity),
                         (), ())
};

} // namespace games::defense
