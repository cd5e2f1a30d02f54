#include "framework/TimeUtils.h"

#include "engine/core/Clock.h"
#include "engine/core/DateTime.h"
#include "engine/core/Format.h"

namespace framework {

int64_t TimeUtils::CurrentMs() {
    return engine::Clock::Get().UnixMilliseconds();
}

constexpr int64_t millisecond = engine::Clock::second / 1000;

void TimeUtils::Init() {
    gameStartClockNs = engine::Clock::Get().Now();
    timeInit = CurrentMs();
}

void TimeUtils::SetTimeInit(int64_t time) {
    gameStartClockNs = engine::Clock::Get().Now() - (CurrentMs() - time) * millisecond;
    timeInit = time;
}

int64_t TimeUtils::TimeMs() {
    return timeInit ? (engine::Clock::Get().Now() - gameStartClockNs) / millisecond : CurrentMs();
}

std::string TimeUtils::CurrentDTStr() {
    return engine::DateTime::LocalNow().Format("g", engine::Culture::Get("de-DE"));
}

std::string TimeUtils::TimeSekStr() {
    return engine::NumberText(TimeSek());
}

} // namespace framework
