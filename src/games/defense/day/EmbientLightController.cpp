#include "games/defense/day/EmbientLightController.h"

namespace games::defense {

void EmbientLightController::OnGameEntered() {
    if (!managerTimeObject)
        managerTimeObject = Get<IManageTime>();
    if (Config().SunsetTime == 0 && Config().SunriceTime == 0)
        return;
    sunriseHour = Config().SunriceTime;
    sunsetHour = Config().SunsetTime;
    maxSunLightIntensity = Config().MaxSunLightIntensity;
    maxMoonLightIntensity = Config().MaxMoonLightIntensity;
}

void EmbientLightController::OnGameTick(float) {
    RotateSun();
    UpdateLightSettings();
}

double EmbientLightController::CalculateTimeDifference(double fromTime, double toTime) {
    return toTime < fromTime ? toTime - fromTime + 24 : toTime - fromTime;
}

void EmbientLightController::RotateSun() {
    const double now = managerTimeObject->HourOfDay();
    const double fromSunrise = CalculateTimeDifference(sunriseHour, now);
    const double day = CalculateTimeDifference(sunriseHour, sunsetHour);
    const bool isDay = fromSunrise > 0 && fromSunrise < day;
    const double part = isDay ? fromSunrise / day : CalculateTimeDifference(sunsetHour, now) / (24 - day);
    const float angle = (isDay ? 0 : 180) + 180 * engine::Clamp01(float(part));
    sunLight->GetTransform().SetRotation(engine::AxisAngle({1, 0, 0}, angle));
    moonLight->GetTransform().SetRotation(engine::AxisAngle({-1, 0, 0}, angle));
}

void EmbientLightController::UpdateLightSettings() {
    daylight = engine::Clamp01(lightChangeCurve.At(-sunLight->GetTransform().Forward().y));
    sunLight->intensity = maxSunLightIntensity * daylight;
    moonLight->intensity = maxMoonLightIntensity * (1 - daylight);
    if (auto* ambient = engine::Light::Ambient())
        ambient->color = engine::Lerp(nigthAmbietLight, dayAmbietLight, daylight);
}

} // namespace games::defense
