#include "games/race/CarGameScreen.h"

namespace games::race {

static void Turn(engine::Object* needle, float degrees) {
    if (needle)
        needle->transform.SetLocalEuler({0, 0, degrees});
}

void CarGameScreen::OnPointsChanged() {
    if (tweenPlay)
        tweenPlay->PlayForward();
}

void CarGameScreen::OnRecordBroken(const std::string& text) {
    if (dialog)
        dialog->SetText(text);
    if (tweenPlayDialog)
        tweenPlayDialog->PlayForward();
}

void CarGameScreen::ShowSpeed(float speed, float max) {
    if (max > 0)
        Turn(speedGO, std::clamp((speed - 6) / max * -280 + 360, 80.f, 360.f));
}

void CarGameScreen::ShowValue(int value, records::Frame frame) {
    Turn(tachoGO, 360 - 2.45f * float(value));
    Turn(tachoBottomGO, 360 - 2.49f * float(frame.bottom));
    Turn(tachoTopGO, 360 - 2.49f * float(frame.top));
    if (greenZone)
        greenZone->fillAmount = float(frame.top - frame.bottom) * 249 / 100 / 360;
}

} // namespace games::race
