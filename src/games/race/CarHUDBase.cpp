#include "games/race/CarHUDBase.h"

#include "engine/core/Format.h"
#include "engine/core/Rounding.h"
#include "framework/texts/GetString.h"
#include "games/race/CarGameManager.h"

namespace games::race {

using engine::Format;
using framework::GetString;

void CarHUDBase::SetText(widgets::Label* label, const widgets::LocalizedText& text) {
    if (label)
        label->SetText(text);
}

void CarHUDBase::Show(widgets::Label* label, bool visible) {
    if (label)
        label->GetObject().SetActive(visible);
}

CarsController* CarHUDBase::Cars() const {
    return GameManager ? GameManager->carsController.Get() : nullptr;
}

void CarHUDBase::OnGameEntered() {
    if (!isInited)
        InitScreen();
}

void CarHUDBase::InitScreen() {
    Show(movingPointsLabel, false);
    Show(pointsLabel, false);
    oldRecord = Player().MaxPoints();
    OnInitScreen();
    OnUiUpdateHandler();
    SetText(pointsHint, GetString("label_points"));
    SetText(recordHint, GetString("label_points_record"));
    SetText(speedHint, GetString("cars_spedometer_speed_symbol"));
    Player().OnChanged.AddUnique({this, &CarHUDBase::OnUiUpdateHandler});
    isInited = true;
}

void CarHUDBase::UninitScreen() {
    isInited = false;
    Player().OnChanged.Remove({this, &CarHUDBase::OnUiUpdateHandler});
}

void CarHUDBase::OnUiUpdateHandler() {
    const float points = Player().Points();
    if (points != lastPoints) {
        const int whole = engine::Truncate(points);
        ShowPoints(whole, engine::Truncate(lastPoints));
        SetText(pointsLabel,
                Format(GetString("cars_points_record_format"), points, std::max(points, Player().MaxPoints())));
        lastPoints = float(whole);
        OnPointsChanged();
    }
    if (points > oldRecord && oldRecord > 0 && !isRecordAnnounced) {
        isRecordAnnounced = true;
        OnRecordBroken(GetString("record"));
    }
    Show(pointsLabel, true);
}

void CarHUDBase::ShowPoints(int current, int last) {
    const int gained = current - last;
    if (gained < 2)
        return;
    const bool isGreat = gained > Settings().OpponentBounuseMax;
    SetText(movingPointsLabel, Format(GetString(isGreat ? "opponent_bypassed_format" : "add_points_format"), gained));
    if (movingPointsAnimator)
        movingPointsAnimator->Play();
}

void CarHUDBase::OnUpdate(float) {
    if (!isInited || !Cars())
        return;
    ShowSpeed(Cars()->PlayerSpeed(), CarsController::PlayerSpeedMax());
    if (Device().IsConnected())
        ShowValue(Device().ReadValue(), Device().ReadCurrentFrame());
}

void CarHUDBase::OnFixedUpdate(float) {
    if (!isInited || !Cars())
        return;
    const CarsController& cars = *Cars();
    const int distance = engine::Truncate(cars.Distance() / 10);
    if (std::exchange(shownDistance, distance) != distance)
        SetText(distanceLabel, Format(GetString("distance"), float(distance) / 100));
    if (noz) {
        const float whole = cars.InBoost() ? Settings().InBoostTime : Settings().ChargeTime;
        const float left = whole > 0 ? cars.ChargeTime() / whole : 0;
        noz->SetFillPercent(cars.InBoost() ? left : 1 - left);
    }
    if (multiplierSlider)
        multiplierSlider->SetValue(cars.MultiplierTimePercent());
    const int multiplier = cars.MultiplierValue();
    if (std::exchange(shownMultiplier, multiplier) != multiplier)
        SetText(multiplierLabel, Format("x{0}", multiplier));
}

} // namespace games::race
