#include "ui/shell/dialogs/TimeCompoundPicker.h"

#include "engine/core/Clock.h"
#include "engine/core/DateTime.h"
#include "engine/core/Log.h"

namespace ui::shell {

void TimeCompoundPicker::OnCreated() {
    if (hourPicker->initInAwake || minutesPicker->initInAwake)
        engine::Log::Error("All pickers of DateTimeCompoundPicker should have initInAwake set to false");
    if (!initAtNow)
        return;
    const auto now = engine::DateTime::FromUnixMs(engine::Clock::Get().UnixMilliseconds()).ToLocal();
    initHour = now.Hour();
    initMinute = now.Minute();
}

void TimeCompoundPicker::OnStarted() {
    for (auto& [picker, value] : {std::pair{hourPicker, initHour}, {minutesPicker, initMinute}}) {
        picker->Setup();
        picker->ResetAt(value);
    }
}

} // namespace ui::shell
