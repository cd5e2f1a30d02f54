#include "games/race/CarFigures.h"

#include "engine/core/Format.h"
#include "engine/core/Rounding.h"
#include "framework/texts/GetString.h"
#include "games/race/CarGameManager.h"

namespace games::race {

using engine::Format;
using framework::GetString;

void CarFigures::SetText(widgets::Label* label, const widgets::LocalizedText& text) {
    if (label)
        label->SetText(text);
}

void CarFigures::Show(widgets::Label* label, bool visible) {
    if (label)
        label->GetObject().SetActive(visible);
}

CarsController* CarFigures::Cars() const {
    return GameManager ? GameManager->carsController.Get() : nullptr;
}

void CarFigures::OnGameEntered() {
    if (!isInited)
        InitScreen();
}

void CarFigures::InitScreen() {
    Show(movingPointsLabel, false);
    Show(pointsLabel, false);
    oldRecord = Player().MaxPoints();
    OnInitScreen();
    OnUiUpdateHandler();
    SetText(pointsHint, GetString("label_points"));
    SetText(recordHint, GetString("label_points_record"));
    SetText(speedHint, GetString("cars_spedometer_speed_symbol"));
    Player().OnChanged.AddOnce({this, &CarFigures::OnUiUpdateHandler});
    isInited = true;
}

void CarFigures::UninitScreen() {
    isInited = false;
    Player().OnChanged.Remove({this, &CarFigures::OnUiUpdateHandler});
}

void CarFigures::OnUiUpdateHandler() {
    const float points = Player().Points();
    if (points != lastPoints) {
        const int whole = engine::Truncate(points);
        ShowPoints(whole, engine::Truncate(lastPoints));
        SetText(pointsLabel,
                Format(GetString("cars_points_record_format"), points, std::max(points, Player().MaxPoints())));
        lastPoints = float(whole);
        OnPointsChanged();
    }
    if (points > oldRecord && oldRecord > 0 && !isRecordTold) {
        isRecordTold = true;
        OnRecord(GetString("record"));
    }
    Show(pointsLabel, true);
}

void CarFigures::ShowPoints(int current, int last) {
    const int gained = current - last;
    if (gained < 2)
        return;
    const bool isGreat = gained > Settings().OpponentBounuseMax;
    SetText(movingPointsLabel, Format(GetString(isGreat ? "opponent_bypassed_format" : "add_points_format"), gained));
    if (movingPointsAnimator)
        movingPointsAnimator->Play();
}

void CarFigures::OnUpdate(float) {
    if (!isInited || !Cars())
        return;
    ShowSpeed(Cars()->PlayerSpeed(), CarsController::PlayerSpeedMax());
    if (Device().IsConnected())
        ShowValue(Device().ReadValue(), Device().ReadCurrentFrame());
}

void CarFigures::OnFixedUpdate(float) {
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
