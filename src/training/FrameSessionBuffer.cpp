#include "training/FrameSessionBuffer.h"

#include "engine/core/Rounding.h"

#include <algorithm>

namespace training {

using enum records::EFrameZoneType;
using records::EFrameZoneType;

FrameSessionBuffer::FrameSessionBuffer(int orangeZone) : orangeZone(orangeZone) {
    using Ring = framework::RingBuffer<FrameItem>;
    samples.dataChanged.Add(engine::Callback<Ring&, const std::vector<FrameItem>&>([this](Ring&, const auto& items) {
        for (auto& item : items)
            engine::RunGuarded("[FrameSessionBuffer][processData]", [&] { processData(item); });
    }));
}

EFrameZoneType FrameSessionBuffer::getZone(const FrameItem& item) const {
    int value = item.ColValue, bottom = item.FrameBottom, top = item.FrameTop;
    if (value >= bottom && value <= top)
        return GREEN;
    if (value < bottom && value >= bottom - orangeZone)
        return ORANGE_DOWN;
    if (value > top && value <= top + orangeZone)
        return ORANGE_UP;
    return value < bottom ? RED_DOWN : RED_UP;
}

FrameSessionData FrameSessionBuffer::getFrameSessionData() const {
    std::lock_guard lock(mutex);
    return frameStore;
}

records::StatisticChannel FrameSessionBuffer::getStatisticData() const {
    auto data = getFrameSessionData();
    auto milliseconds = [](double seconds) { return engine::Truncate<int64_t>(seconds * 1000); };
    records::StatisticChannel channel;
    channel.timeSession = milliseconds(data.TimeGame());
    channel.timeGreen = milliseconds(data.TimeZoneGreen);
    channel.timeOrange = milliseconds(data.TimeZoneOrange);
    channel.timeRed = milliseconds(data.TimeZoneRed);
    channel.timeGreenMax = milliseconds(data.FrameZoneMaxGreen.TimeSpent());
    channel.timeOrangeMax = milliseconds(data.FrameZoneMaxOrange.TimeSpent());
    channel.timeRedMax = milliseconds(data.FrameZoneMaxRed.TimeSpent());
    return channel;
}

void FrameSessionBuffer::processData(const FrameItem& item) {
    bool changed = false;
    {
        std::lock_guard lock(mutex);
        if (item.Used) {
            auto zone = getZone(item);
            ExtendZonePeriod(item.TimeCreate);
            if (!zonePeriod || zonePeriod->Zone != zone)
                zonePeriod = FrameZoneItem{zone, item.TimeCreate, 0};
            zonePeriod->addValue(item);
            changed = updateZoneTime(zone, item.TimeCreate, true);
        } else if (zonePeriod) {
            ExtendZonePeriod(item.TimeCreate);
            updateZoneTime(zonePeriod->Zone, item.TimeCreate, true);
            changed = updateZoneTime(NULL_ZONE, item.TimeCreate, false);
            zonePeriod.reset();
        }
    }
    if (changed)
        frameZoneTypeChanged.Raise(item.Used ? getZone(item) : NULL_ZONE);
    frameItemChanged.Raise(item);
}

/// Sets the end time of `zonePeriod`. If this is the longest period so far in a zone of this colour (green, orange or
/// red), also stores it in `frameStore`.
void FrameSessionBuffer::ExtendZonePeriod(double time) {
    if (!zonePeriod)
        return;
    zonePeriod->TimeZoneEnd = time;
    auto& longest = zonePeriod->Zone == GREEN                                          ? frameStore.FrameZoneMaxGreen
                    : zonePeriod->Zone == ORANGE_DOWN || zonePeriod->Zone == ORANGE_UP ? frameStore.FrameZoneMaxOrange
                                                                                       : frameStore.FrameZoneMaxRed;
    if (zonePeriod->TimeSpent() > longest.TimeSpent())
        longest = *zonePeriod;
}

bool FrameSessionBuffer::updateZoneTime(EFrameZoneType zone, double time, bool used) {
    if (used && frameStore.ZoneCurrent != NULL_ZONE) {
        double span = std::max(time - frameStore.TimeZoneStart, 0.0);
        auto current = frameStore.ZoneCurrent;
        (current == GREEN                                 ? frameStore.TimeZoneGreen
         : current == ORANGE_DOWN || current == ORANGE_UP ? frameStore.TimeZoneOrange
                                                          : frameStore.TimeZoneRed) += span;
    }
    frameStore.TimeZoneStart = used ? time : 0;
    return std::exchange(frameStore.ZoneCurrent, zone) != zone;
}

} // namespace training
