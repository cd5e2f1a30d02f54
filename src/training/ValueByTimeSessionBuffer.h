#pragma once

#include "engine/core/Event.h"
#include "records/StatisticChart.h"

#include <vector>

namespace training {

/// Collects the values that are shown in a chart after the session.
class ValueByTimeSessionBuffer {
public:
    struct ValueItem {
        double TimeCreate = 0; ///< seconds since the session started
        bool DeviceUsed = false; ///< true if the sensor was ready; otherwise, the chart doesn't show the value
        double Value = 0;
    };
    /// Consecutive values with the same `DeviceUsed`.
    struct ReadinessSegment {
        int64_t TimeStart = 0; ///< milliseconds since the session started
        int64_t TimeEnd = 0;
        bool DeviceUsed = false;
        std::vector<double> Data;
    };

    explicit ValueByTimeSessionBuffer(bool calculateZoneItems) : calculateZoneItems(calculateZoneItems) {}

    engine::Event<double, bool, double> OnValueItemAdded; ///< raised by PushData() with its arguments

    /// Adds a value to the chart. `timeCreate` is the time since the session started, in seconds. `deviceUsed` must be
    /// false if the sensor wasn't ready. The chart then doesn't show the value.
    void PushData(double timeCreate, bool deviceUsed, double value);

    /// Returns the values in segments, or an empty list if `calculateZoneItems` is false.
    const std::vector<ReadinessSegment>& GetTimeZoneSessionData() const { return segments; }
    /// Returns one average for each tenth of a second that has values. Ignores values whose `DeviceUsed` is false.
    std::vector<ValueItem> GetNormalizeItems() const;
    records::ValueTimeSession GetTimeSessionData(records::MinMaxDataType minMaxType, records::YValueType yValueType,
                                                 bool reverseData, double normalizeValue) const;

private:
    const bool calculateZoneItems;
    std::vector<ValueItem> items;
    std::vector<ReadinessSegment> segments;
};

} // namespace training
