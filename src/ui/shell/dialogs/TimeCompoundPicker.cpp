#include "ui/shell/dialogs/TimeCompoundPicker.h"

#include "engine/core/Log.h"

namespace ui::shell {

void TimeCompoundPicker::OnCreated() {
    if (hourPicker->initInAwake || minutesPicker->initInAwake)
        engine::Log::Error("All pickers of DateTimeCompoundPicker should have initInAwake set to false");
}

void TimeCompoundPicker::OnStarted() {
    hourPicker->Setup();
    minutesPicker->Setup();
    if (initAtNow)
        return SetSelectedDateTime(engine::DateTime::LocalNow());
    SetSelectedTime(initHour, initMinute);
}

engine::DateTime TimeCompoundPicker::GetSelectedDateTime() const {
    return engine::DateTime::LocalNow().AddMinutes(Hour() * 60 + Minute());
}

void TimeCompoundPicker::SetSelectedTime(int hour, int minute) {
    initHour = hour;
    initMinute = minute;
    hourPicker->SetValueSilently(hour);
    minutesPicker->SetValueSilently(minute);
}

void TimeCompoundPicker::SetFont(const widgets::FontRef& font) {
    hourPicker->SetFont(font);
    minutesPicker->SetFont(font);
}

void TimeCompoundPicker::SetFontSize(int size) {
    hourPicker->SetFontSize(size);
    minutesPicker->SetFontSize(size);
}

} // namespace ui::shell
