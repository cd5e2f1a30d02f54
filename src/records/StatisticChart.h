#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// Determines whether a chart marks its minimum or its maximum.
enum class MinMaxDataType : int32_t {
    NONE = 0,
    MIN = 1,
    MAX = 2,
};
BOOST_DESCRIBE_ENUM(MinMaxDataType, NONE, MIN, MAX)

/// The quantity that a chart shows.
enum class YValueType : int32_t {
    ALPHA = 0,
    TBR = 1,
    EMG = 2,
    A1A2 = 3,
    A2A1 = 4,
};
BOOST_DESCRIBE_ENUM(YValueType, ALPHA, TBR, EMG, A1A2, A2A1)

/// A series of values that were measured during a session.
struct ValueTimeSession {
    std::vector<int64_t> time; ///< milliseconds since the session started
    std::vector<double> data; ///< one value for each element of `time`
    int32_t minMaxDataValueI = 0; ///< index of the minimum or maximum that the chart marks
    MinMaxDataType minMaxDataIType = MinMaxDataType::NONE;
    YValueType yValueType = YValueType::ALPHA;
    double normalizeValue = 0; ///< value of the dashed reference line in the chart; 0 or less hides the line

    bool IsEmpty() const { return time.empty() || data.empty(); }
};
BOOST_DESCRIBE_STRUCT(ValueTimeSession, (), (time, data, minMaxDataValueI, minMaxDataIType, yValueType, normalizeValue))

/// The chart of a session. Charts with the same id count as equal.
struct StatisticChart {
    std::string id;
    ValueTimeSession chart;

    bool IsDataEmpty() const { return chart.IsEmpty(); }
    bool operator==(const StatisticChart& other) const { return id == other.id; }
};
BOOST_DESCRIBE_STRUCT(StatisticChart, (), (id, chart))

} // namespace records
