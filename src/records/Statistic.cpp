#include "records/Statistic.h"

#include "engine/core/Rounding.h"

#include <algorithm>

namespace records {

StatisticChannel& Statistic::channelFirst() {
    if (channelList.empty())
        channelList.emplace_back();
    return channelList.back();
}

int Statistic::GetScoreBest(int64_t forTime) {
    const float percentPerMillisecond = 100.0f / float(timeSession());
    return std::min(engine::RoundHalfAway(double(forTime) * double(percentPerMillisecond)), 100);
}

} // namespace records
