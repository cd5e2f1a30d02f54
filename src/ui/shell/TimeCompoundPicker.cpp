#include "ui/shell/TimeCompoundPicker.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"

#include <ctime>

namespace ui::shell {

void TimeCompoundPicker::OnCreated() {
    if (hourPicker->initInAwake || minutesPicker->initInAwake)
        engine::Log::Error("All pickers of DateTimeCompoundPicker should have initInAwake set to false");
    if (!initAtNow)
        return;
    const std::time_t now = engine::Clock::Get().UnixMilliseconds() / 1000;
    std::tm local{};
    localtime_r(&now, &local);
    initHour = local.tm_hour;
    initMinute = local.tm_min;
}

void TimeCompoundPicker::OnStarted() {
    for (auto& [picker, value] : {std::pair{hourPicker, initHour}, {minutesPicker, initMinute}}) {
        picker->Setup();
        picker->ResetAt(value);
    }
}

} // namespace ui::shell
