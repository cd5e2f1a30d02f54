#include "games/race/CircleZoneValueUI.h"

namespace games::race {

void CircleZoneValueUI::SetValue(float value) {
    if (valueRT)
        valueRT->transform.SetLocalEuler({0, 0, valueStartAngle - CalcEulerAngle(value)});
}

void CircleZoneValueUI::SetZone(float bottom, float top) {
    if (!zoneTex)
        return;
    const float origin = 180 + 90 * float(zoneStartFillOrigin);
    zoneTex->GetTransform().SetLocalEuler({0, 0, origin - CalcEulerAngle(bottom)});
    zoneTex->fillAmount = (CalcEulerAngle(top) - CalcEulerAngle(bottom)) / 360;
}

void CircleZoneValueUI::SetZoneVisible(bool visible) {
    if (zoneTex)
        zoneTex->GetObject().SetActive(visible);
}

} // namespace games::race
