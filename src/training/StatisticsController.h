#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Routine.h"
#include "records/Statistic.h"
#include "training/FrameSessionBuffer.h"

namespace training {

/// Takes the session's figures every two seconds, once it has lasted long enough to count. Main thread.
class StatisticsController {
public:
    explicit StatisticsController(FrameSessionBuffer& buffer) : buffer(buffer) {}

    engine::Event<const records::StatisticChannel&> statisticsPackChanged;
    engine::Event<> keepDue; ///< every half minute that was played

    bool IsLongEnough() const; ///< a session is only stored from half a minute on

    engine::Routine Process();
    void SaveStatistics();

private:
    static constexpr double MIN_GAME_TIME_SEK = 30;
    static constexpr int FREQUENCY_SAVE_TIME_SEK = 2;
    static constexpr double KEEP_TIME_SEK = 30;

    FrameSessionBuffer& buffer;
};

} // namespace training
