#pragma once

#include "engine/core/Event.h"
#include "framework/observable/RingBuffer.h"
#include "records/Statistic.h"
#include "training/FrameItem.h"

#include <mutex>
#include <optional>

namespace training {

/// Times how long the player's value stays in the green, orange and red zones. Samples come in on the main thread and
/// are worked off on a thread of its own.
class FrameSessionBuffer {
public:
    explicit FrameSessionBuffer(int orangeZone);

    // Raised on the thread that works the samples off.
    engine::Event<const FrameItem&> frameItemChanged; ///< after the zones took it in
    engine::Event<records::EFrameZoneType> frameZoneTypeChanged;

    void pushData(const FrameItem& item) { samples.add(item); }
    /// Works off what is still waiting, before the session's figures are stored.
    void Flush() { samples.Flush(); }

    records::EFrameZoneType getZone(const FrameItem& item) const;
    FrameSessionData getFrameSessionData() const;
    records::EFrameZoneType getCurrentFrameZoneType() const { return getFrameSessionData().ZoneCurrent; }
    records::StatisticChannel getStatisticData() const;

private:
    static constexpr int MAX_BUFFER_SIZE = 512;

    void processData(const FrameItem& item);
    void EndStay(double time);
    /// True when the zone changed.
    bool updateZoneTime(records::EFrameZoneType zone, double time, bool used);

    const int orangeZone;
    mutable std::mutex mutex; ///< guards the totals; never held while handlers run
    FrameSessionData frameStore;
    std::optional<FrameZoneItem> stay; ///< none after a sample that does not count
    framework::RingBuffer<FrameItem> samples{MAX_BUFFER_SIZE}; ///< last, so that its thread ends first
};

} // namespace training
