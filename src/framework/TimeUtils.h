#pragma once

#include <atomic>
#include <cstdint>
#include <string>

namespace framework {

/// The current time, and the time since the game began. Can be used on any thread.
class TimeUtils {
public:
    static void Init(); ///< call when a game begins
    static int64_t TimeInit() { return timeInit; } ///< start of the game, in ms since 1970; 0 before the first game
    static void SetTimeInit(int64_t time);

    static int64_t CurrentMs(); ///< milliseconds since 1970, UTC
    static double CurrentSek() { return double(CurrentMs()) * 0.001; }
    static std::string CurrentDTStr(); ///< local date and time, such as "18.12.2026 03:30"

    /// Returns the milliseconds since the game began, unaffected by changes to the system clock. Before the first game,
    /// returns the milliseconds since 1970.
    static int64_t TimeMs();
    static double TimeSek() { return double(TimeMs()) * 0.001; }
    static std::string TimeSekStr();

private:
    static inline std::atomic<int64_t> timeInit = 0;
    static inline std::atomic<int64_t> gameStartClockNs = 0; ///< Clock::Now() when the game started
};

} // namespace framework
