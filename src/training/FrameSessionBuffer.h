#pragma once

#include "engine/core/Event.h"
#include "framework/observable/RingBuffer.h"
#include "records/Statistic.h"
#include "training/FrameItem.h"

#include <mutex>
#include <optional>

namespace training {

/// Measures how long the player's value stays in the green, orange and red zones. Samples are added on the main thread,
/// and processed on the buffer's own thread.
class FrameSessionBuffer {
public:
    explicit FrameSessionBuffer(int orangeZone);

    // These events are raised on the thread that processes the samples.
    /// raised for each sample, after the time in each zone was updated
    engine::Event<const FrameItem&> frameItemChanged;
    engine::Event<records::EFrameZoneType> frameZoneTypeChanged;

    void pushData(const FrameItem& item) { samples.add(item); }
    /// Processes all pending samples. Call this before storing the session's statistics.
    void Flush() { samples.Flush(); }

    records::EFrameZoneType getZone(const FrameItem& item) const;
    FrameSessionData getFrameSessionData() const;
    records::EFrameZoneType getCurrentFrameZoneType() const { return getFrameSessionData().ZoneCurrent; }
    records::StatisticChannel getStatisticData() const;

private:
    static constexpr int MAX_BUFFER_SIZE = 512;

    void processData(const FrameItem& item);
    void EndStay(double time);
    /// Sets the current zone to `zone`. Returns true if the zone has changed. If `used` is true, first adds the time
    /// since the last sample to the total time in the old zone.
    bool updateZoneTime(records::EFrameZoneType zone, double time, bool used);

    const int orangeZone;
    mutable std::mutex mutex; ///< guards `frameStore` and `stay`; never held while handlers run
    FrameSessionData frameStore;
    /// The period since the player's value entered the current zone, or nullopt while the sensor isn't ready.
    std::optional<FrameZoneItem> stay;
    /// Declared last, so that its thread ends before the other members are destroyed.
    framework::RingBuffer<FrameItem> samples{MAX_BUFFER_SIZE};
};

} // namespace training
