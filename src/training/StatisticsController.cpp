#include "training/StatisticsController.h"

namespace training {

bool StatisticsController::IsLongEnough() const {
    return double(buffer.getStatisticData().timeSession) > MIN_GAME_TIME_SEK * 1000;
}

engine::Routine StatisticsController::Process() {
    double nextInterimSave = 0;
    while (true) {
        co_await engine::Seconds(FREQUENCY_SAVE_TIME_SEK);
        if (!IsLongEnough())
            continue;
        SaveStatistics();
        const double time = buffer.getFrameSessionData().TimeGame();
        if (time < nextInterimSave)
            continue;
        nextInterimSave = time + INTERIM_SAVE_INTERVAL_SEK;
        onInterimSaveDue.Raise();
    }
}

void StatisticsController::SaveStatistics() {
    if (IsLongEnough())
        statisticsPackChanged.Raise(buffer.getStatisticData());
}

} // namespace training
