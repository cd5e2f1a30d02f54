#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Routine.h"
#include "records/Statistic.h"
#include "training/FrameSessionBuffer.h"

namespace training {

/// Reports the session's statistics every two seconds, once the session is long enough to be stored. Main thread only.
class StatisticsController {
public:
    explicit StatisticsController(FrameSessionBuffer& buffer) : buffer(buffer) {}

    engine::Event<const records::StatisticChannel&> statisticsPackChanged;
    /// Raised after every 30 seconds of play.
    engine::Event<> onInterimSaveDue;

    bool IsLongEnoughToStore() const; ///< true if the session is longer than 30 seconds

    engine::Routine Process();
    void SaveStatistics();

private:
    static constexpr double MIN_GAME_TIME_SEK = 30;
    static constexpr int FREQUENCY_SAVE_TIME_SEK = 2;
    static constexpr double INTERIM_SAVE_INTERVAL_SEK = 30;

    FrameSessionBuffer& buffer;
};

} // namespace training
