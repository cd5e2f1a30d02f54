#pragma once

#include "engine/core/Event.h"
#include "framework/observable/RingBuffer.h"
#include "records/Statistic.h"
#include "training/FrameItem.h"

#include <mutex>
#include <optional>

namespace training {

/// Measures how long the player's value stays in each zone: green is inside the target frame (the range that the value
/// must reach), orange is slightly outside, and red is far outside. Samples are added on the main thread, and processed
/// on a thread that belongs to this class, or by ProcessPendingSamples().
class FrameSessionBuffer {
public:
    explicit FrameSessionBuffer(int orangeZone);

    // These events are raised on the thread that processes the samples.

    /// Raised for each sample after it has been processed. getFrameSessionData() then includes the sample.
    engine::Event<const FrameItem&> frameItemChanged;
    engine::Event<records::EFrameZoneType> frameZoneTypeChanged;

    void pushData(const FrameItem& item) { samples.add(item); }
    /// Processes all pending samples on the calling thread, which must be the main thread. Call this before storing the
    /// session's statistics.
    void ProcessPendingSamples() { samples.FlushNotifications(); }

    records::EFrameZoneType getZone(const FrameItem& item) const;
    FrameSessionData getFrameSessionData() const;
    records::EFrameZoneType getCurrentFrameZoneType() const { return getFrameSessionData().ZoneCurrent; }
    records::StatisticChannel getStatisticData() const;

private:
    static constexpr int MAX_BUFFER_SIZE = 512;

    void processData(const FrameItem& item);
    void ExtendZonePeriod(double time);
    /// Sets the current zone to `zone`. Returns true if the zone has changed. If `used` is true, first adds the time
    /// since the last sample to the total time in the old zone.
    bool updateZoneTime(records::EFrameZoneType zone, double time, bool used);

    const int orangeZone;
    mutable std::mutex mutex; ///< guards `frameStore` and `zonePeriod`; never held while handlers run
    FrameSessionData frameStore;
    /// The period since the player's value entered its current zone (green, orange or red). nullopt while the sensor
    /// isn't ready.
    std::optional<FrameZoneItem> zonePeriod;
    /// The ring buffer has its own thread, which calls processData() for each new sample. Declared last, so that this
    /// thread ends before the other members are destroyed.
    framework::RingBuffer<FrameItem> samples{MAX_BUFFER_SIZE};
};

} // namespace training
