#include "training/StatisticsController.h"

namespace training {

engine::Routine StatisticsController::Process() {
    double nextKeep = 0;
    while (true) {
        co_await engine::Seconds(FREQUENCY_SAVE_TIME_SEK);
        const double time = buffer.getFrameSessionData().TimeGame();
        if (time <= MIN_GAME_TIME_SEK)
            continue;
        SaveStatistics();
        if (time < nextKeep)
            continue;
        nextKeep = time + KEEP_TIME_SEK;
        keepDue.Raise();
    }
}

void StatisticsController::SaveStatistics() {
    if (!statisticsPackChanged.HasHandlers())
        return;
    auto sample = buffer.getStatisticData();
    if (double(sample.timeSession) > MIN_GAME_TIME_SEK * 1000)
        statisticsPackChanged.Raise(sample);
}

} // namespace training
