#include "games/race/CarsProgressBar.h"

#include "engine/core/Format.h"

namespace games::race {

void CarsProgressBar::OnGameEntered() {
    const auto& settings = Settings();
    if (!Device().IsConnected()) {
        SetMin(settings.LowValue);
        SetMax(settings.UpValue);
        SetNeutralZoneWidths(settings.LowValue, 100 - settings.UpValue);
    }
    for (auto* label : {currentLabel.Get(), minLabel.Get(), maxLabel.Get()})
        if (label && !settings.ShowValues)
            label->GetObject().SetActive(false);
}

void CarsProgressBar::OnUpdate(float) {
    if (!Device().IsConnected())
        return;
    const auto frame = Device().ReadCurrentFrame();
    UpdatePointer(Device().ReadValue());
    SetMin(frame.bottom);
    SetMax(frame.top);
    SetNeutralZoneWidths(frame.bottom - 1, 100 - frame.top);
}

void CarsProgressBar::Set(widgets::Widget* bar, widgets::Label* label, int percent) {
    if (bar)
        bar->SetWidth(WidthOf(percent));
    if (label && Settings().ShowValues)
        label->text = engine::Format("{0}", percent);
}

void CarsProgressBar::SetNeutralZoneWidths(int below, int above) {
    const int widest = Settings().NeutralDiffValue;
    if (leftZone)
        leftZone->SetWidth(WidthOf(std::min(below, widest)) + 2);
    if (rightZone)
        rightZone->SetWidth(WidthOf(std::min(above, widest)) + 2);
}

} // namespace games::race
