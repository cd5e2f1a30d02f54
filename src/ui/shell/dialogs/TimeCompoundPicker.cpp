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
    hourPicker->ResetAt(initHour);
    minutesPicker->ResetAt(initMinute);
}

engine::DateTime TimeCompoundPicker::GetSelectedDateTime() const {
    return Now().AddMinutes(Hour() * 60 + Minute());
}

void TimeCompoundPicker::SetSelectedDateTime(const engine::DateTime& time) {
    hourPicker->ResetAt(time.Hour());
    minutesPicker->ResetAt(time.Minute());
}

} // namespace ui::shell
