#include "training/ValueByTimeSessionBuffer.h"

#include "engine/core/Rounding.h"

#include <algorithm>
#include <cmath>

namespace training {

using engine::Truncate;

void ValueByTimeSessionBuffer::PushData(double timeCreate, bool deviceUsed, double value) {
    items.push_back({timeCreate, deviceUsed, value});
    if (calculateZoneItems) {
        auto time = Truncate<int64_t>(timeCreate * 1000);
        if (segments.empty() || segments.back().DeviceUsed != deviceUsed)
            segments.push_back({time, time, deviceUsed, {}});
        segments.back().TimeEnd = time;
        segments.back().Data.push_back(value);
    }
    OnValueItemAdded.Raise(timeCreate, deviceUsed, value);
}

std::vector<ValueByTimeSessionBuffer::ValueItem> ValueByTimeSessionBuffer::GetNormalizeItems() const {
    std::vector<ValueItem> means;
    int64_t bucket = 0;
    int count = 0;
    for (auto& item : items) {
        if (!item.DeviceUsed)
            continue;
        auto key = Truncate<int64_t>(item.TimeCreate * 10);
        if (count == 0 || key != bucket) {
            means.push_back({double(key) * 0.1, true, 0});
            bucket = key;
            count = 0;
        }
        ++count;
        means.back().Value += (item.Value - means.back().Value) / count;
    }
    return means;
}

records::ValueTimeSession ValueByTimeSessionBuffer::GetTimeSessionData(records::MinMaxDataType minMaxType,
                                                                       records::YValueType yValueType, bool reverseData,
                                                                       double normalizeValue) const {
    records::ValueTimeSession session;
    for (auto& item : GetNormalizeItems()) {
        constexpr double decimals = 1e8;
        double value = reverseData ? 1 / item.Value : item.Value;
        session.time.push_back(Truncate<int64_t>(item.TimeCreate * 1000));
        session.data.push_back(std::nearbyint(value * decimals) / decimals);
    }
    auto& data = session.data;
    if (minMaxType == records::MinMaxDataType::MAX)
        session.minMaxDataValueI = int(std::ranges::max_element(data) - data.begin());
    else if (minMaxType == records::MinMaxDataType::MIN)
        session.minMaxDataValueI = int(std::ranges::min_element(data) - data.begin());
    session.minMaxDataIType = minMaxType;
    session.yValueType = yValueType;
    session.normalizeValue = normalizeValue;
    return session;
}

} // namespace training
