#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// The extreme that a chart marks.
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

/// Values over the time of a session.
struct ValueTimeSession {
    std::vector<int64_t> time; ///< milliseconds
    std::vector<double> data; ///< one value per time
    int32_t minMaxDataValueI = 0; ///< index of the marked extreme
    MinMaxDataType minMaxDataIType = MinMaxDataType::NONE;
    YValueType yValueType = YValueType::ALPHA;
    double normalizeValue = 0;

    bool IsEmpty() const { return time.empty() || data.empty(); }
};
BOOST_DESCRIBE_STRUCT(ValueTimeSession, (), (time, data, minMaxDataValueI, minMaxDataIType, yValueType, normalizeValue))

/// The chart of a session. Charts with the same id are equal.
struct StatisticChart {
    std::string id;
    ValueTimeSession chart;

    bool IsDataEmpty() const { return chart.IsEmpty(); }
    bool operator==(const StatisticChart& other) const { return id == other.id; }
};
BOOST_DESCRIBE_STRUCT(StatisticChart, (), (id, chart))

} // namespace records
