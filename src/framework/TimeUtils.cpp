#include "framework/TimeUtils.h"

#include "engine/core/Clock.h"
#include "engine/core/DateTime.h"
#include "engine/core/Format.h"

namespace framework {

int64_t TimeUtils::CurrentMs() {
    return engine::Clock::Get().UnixMilliseconds();
}

void TimeUtils::Init() {
    timeInit = engine::Clock::Get().Now();
}

int64_t TimeUtils::TimeMs() {
    return (engine::Clock::Get().Now() - timeInit) / (engine::Clock::second / 1000);
}

std::string TimeUtils::CurrentDTStr() {
    return engine::DateTime::FromUnixMs(CurrentMs()).ToLocal().Format("g", engine::Culture::Get("de-DE"));
}

std::string TimeUtils::TimeSekStr() {
    return engine::NumberText(TimeSek());
}

} // namespace framework
