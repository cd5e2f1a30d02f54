#include "training/StatisticsController.h"

namespace training {

bool StatisticsController::IsLongEnoughToStore() const {
    return double(buffer.getStatisticData().timeSession) > MIN_GAME_TIME_SEK * 1000;
}

engine::Routine StatisticsController::Process() {
    double nextInterimSave = 0;
    while (true) {
        co_await engine::Seconds(FREQUENCY_SAVE_TIME_SEK);
        if (!IsLongEnoughToStore())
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
    if (IsLongEnoughToStore())
        statisticsPackChanged.Raise(buffer.getStatisticData());
}

} // namespace training
