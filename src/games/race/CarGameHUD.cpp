#include "games/race/CarGameHUD.h"

namespace games::race {

void CarGameHUD::OnInitScreen() {
    Show(centerText, false);
    if (spedometer)
        spedometer->SetZoneVisible(false);
}

void CarGameHUD::OnPointsChanged() {
    if (tweenPointsValue)
        tweenPointsValue->Play();
}

void CarGameHUD::OnRecordBroken(const std::string& text) {
    SetText(centerText, text);
    if (tweenCenterText)
        tweenCenterText->Play();
}

void CarGameHUD::ShowSpeed(float speed, float max) {
    if (!spedometer || max <= 0)
        return;
    const float part = speed / max;
    spedometer->SetValue(part > 1 ? 1 + (part - 1) * speedBostOverflowPercent : part);
}

void CarGameHUD::ShowValue(int value, records::Frame frame) {
    if (!tachometer)
        return;
    tachometer->SetValue(float(value) * 0.01f);
    tachometer->SetZone(float(frame.bottom) * 0.01f, float(frame.top) * 0.01f);
}

} // namespace games::race
