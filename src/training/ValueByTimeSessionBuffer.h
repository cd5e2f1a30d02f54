#pragma once

#include "engine/core/Event.h"
#include "records/StatisticChart.h"

#include <vector>

namespace training {

/// Collects values over the time of a session, for its chart.
class ValueByTimeSessionBuffer {
public:
    struct ValueItem {
        double TimeCreate = 0; ///< seconds
        bool DeviceUsed = false;
        double Value = 0;
    };
    /// Consecutive values that either all count or all don't.
    struct Segment {
        int64_t TimeStart = 0; ///< milliseconds
        int64_t TimeEnd = 0;
        bool DeviceUsed = false;
        std::vector<double> Data;
    };

    explicit ValueByTimeSessionBuffer(bool calculateZoneItems) : calculateZoneItems(calculateZoneItems) {}

    engine::Event<double, bool, double> OnValueItemAdded; ///< time, whether it counts, value

    void PushData(double timeCreate, bool deviceUsed, double value);

    const std::vector<Segment>& GetTimeZoneSessionData() const { return segments; }
    /// Returns the mean of the values that count in each tenth of a second. Skips tenths without any.
    std::vector<ValueItem> GetNormalizeItems() const;
    records::ValueTimeSession GetTimeSessionData(records::MinMaxDataType minMaxType, records::YValueType yValueType,
                                                 bool reverseData, double normalizeValue) const;

private:
    const bool calculateZoneItems;
    std::vector<ValueItem> items;
    std::vector<Segment> segments;
};

} // namespace training
