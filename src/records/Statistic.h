#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// Time that the player's value spent in each zone during a session, in milliseconds.
struct StatisticChannel {
    std::string id;
    std::string channelId;
    int64_t timeSession = 0;
    int64_t timeGreen = 0;
    int64_t timeOrange = 0;
    int64_t timeRed = 0;
    int64_t timeGreenMax = 0; ///< longest uninterrupted time in the green zone, in milliseconds
    int64_t timeOrangeMax = 0;
    int64_t timeRedMax = 0;
};
BOOST_DESCRIBE_STRUCT(StatisticChannel, (),
                      (id, channelId, timeSession, timeGreen, timeOrange, timeRed, timeGreenMax, timeOrangeMax,
                       timeRedMax))

/// The record of one training session.
struct Statistic {
    std::string id;
    std::string userId;
    uint32_t methodId = 0;
    uint32_t gameId = 0;
    int64_t timeSessionStart = 0; ///< local time in ticks of 100 ns since 0001-01-01
    int64_t timeSessionEnd = 0;
    std::vector<StatisticChannel> channelList;
    std::string chartId; ///< empty if the session has no chart
    std::string additionalChartId;

    /// Returns the channel that contains the session's results. This is the last channel, in spite of the function's
    /// name. Adds a channel if the list is empty.
    StatisticChannel& channelFirst();

    int64_t timeSession() { return channelFirst().timeSession; }
    int64_t& timeGreen() { return channelFirst().timeGreen; }
    int64_t& timeOrange() { return channelFirst().timeOrange; }
    int64_t& timeRed() { return channelFirst().timeRed; }
    int64_t& timeGreenMax() { return channelFirst().timeGreenMax; }
    int64_t& timeOrangeMax() { return channelFirst().timeOrangeMax; }
    int64_t& timeRedMax() { return channelFirst().timeRedMax; }

    /// Returns `forTime` as a percentage of the session's time, which must not be 0.
    int GetScoreBest(int64_t forTime);
    int scoreGreen() { return GetScoreBest(timeGreen()); }
    int scoreOrange() { return GetScoreBest(timeOrange()); }
    /// Returns the percentage that is left for the red zone. It can be -1, because the percentages of the other zones
    /// are rounded.
    int scoreRed() { return 100 - scoreGreen() - scoreOrange(); }
};
BOOST_DESCRIBE_STRUCT(Statistic, (),
                      (id, userId, methodId, gameId, timeSessionStart, timeSessionEnd, channelList, chartId,
                       additionalChartId))

} // namespace records
