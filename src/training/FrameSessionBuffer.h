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
    engine::Event<const FrameItem&> frameItemChanged; ///< raised after the sample was added to the zone times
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
    /// Returns true if the zone has changed.
    bool updateZoneTime(records::EFrameZoneType zone, double time, bool used);

    const int orangeZone;
    mutable std::mutex mutex; ///< guards the zone times; never held while handlers run
    FrameSessionData frameStore;
    std::optional<FrameZoneItem> stay; ///< current stay in a zone; nullopt after a sample that doesn't count
    /// Declared last, so that its thread ends before the other members are destroyed.
    framework::RingBuffer<FrameItem> samples{MAX_BUFFER_SIZE};
};

} // namespace training
