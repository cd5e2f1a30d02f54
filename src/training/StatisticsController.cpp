#include "training/StatisticsController.h"

namespace training {

engine::Routine StatisticsController::Process() {
    while (true) {
        co_await engine::Seconds(FREQUENCY_SAVE_TIME_SEK);
        if (buffer.getFrameSessionData().TimeGame() > MIN_GAME_TIME_SEK)
            SaveStatistics();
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
