#include "ui/shell/dialogs/TimeCompoundPicker.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"

namespace ui::shell {

static engine::DateTime Now() {
    return engine::DateTime::FromUnixMs(engine::Clock::Get().UnixMilliseconds()).ToLocal();
}

void TimeCompoundPicker::OnCreated() {
    if (hourPicker->initInAwake || minutesPicker->initInAwake)
        engine::Log::Error("All pickers of DateTimeCompoundPicker should have initInAwake set to false");
}

void TimeCompoundPicker::OnStarted() {
    hourPicker->Setup();
    minutesPicker->Setup();
    if (initAtNow)
        return SetSelectedDateTime(Now());
    SetSelectedTime(initHour, initMinute);
}

engine::DateTime TimeCompoundPicker::GetSelectedDateTime() const {
    return Now().AddMinutes(Hour() * 60 + Minute());
}

void TimeCompoundPicker::SetSelectedTime(int hour, int minute) {
    initHour = hour;
    initMinute = minute;
    hourPicker->ResetAt(hour);
    minutesPicker->ResetAt(minute);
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
