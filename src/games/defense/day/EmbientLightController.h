#pragma once

#include "engine/render/Light.h"
#include "games/defense/day/TimeController.h"
#include "games/defense/field/DefenseComponent.h"

namespace games::defense {

/// Moves the sun and the moon with the time of day, and sets their brightness and the colour of the ambient light.
class EmbientLightController : public DefenseComponent {
public:
    engine::Ref<IManageTime> managerTimeObject; ///< if null, this object's IManageTime component is used
    engine::Ref<engine::Light> sunLight, moonLight;
    float sunriseHour = 6, sunsetHour = 20; ///< the game's settings can override these hours and the intensities below
    engine::Color dayAmbietLight{1}, nigthAmbietLight{1};
    engine::Curve lightChangeCurve; ///< maps the sine of the sun's elevation to the amount of daylight (0 to 1)
    float maxSunLightIntensity = 1, maxMoonLightIntensity = 0.4f;

    float Daylight() const { return daylight; } ///< 0 at night, 1 at noon
    /// Returns the number of hours from one time of day to another. For example, from 22 to 6 it is 8.
    static double CalculateTimeDifference(double fromTime, double toTime);

    void OnGameEntered() override;
    void OnGameTick(float) override;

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
