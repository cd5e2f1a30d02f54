#pragma once

#include "records/AchieveDesc.h"
#include "records/EGameDeviceType.h"
#include "records/FrameDesc.h"
#include "records/GameInfo.h"
#include "records/Methodology.h"
#include "records/ScoreGame.h"
#include "records/Statistic.h"
#include "records/StatisticChart.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace training {

/// Provides the selected training method and game, and the catalogue data that a session needs.
class ISessionContent {
public:
    virtual ~ISessionContent() = default;

    virtual std::optional<records::Methodology> SelectedMethodology() const = 0;
    virtual std::optional<records::GameDesc> SelectedGameDesc() const = 0;
    virtual std::vector<records::FrameDesc> FrameDescs() const = 0;
    /// Returns the duration multiplier for all phases that are at least as hard as the session's average phase. The
    /// multiplier depends on the selected difficulty level, and is NaN if none is configured for that level.
    virtual double HardPhaseDurationMultiplier() const = 0;
    virtual std::vector<records::AchieveDesc> Achievements(uint32_t gameId, uint32_t methodId) const = 0;
};

/// Stores session results.
class ISessionStore {
public:
    using ScoreList = std::optional<std::vector<records::ScoreGame>>;

    virtual ~ISessionStore() = default;

    virtual std::string UserId() const = 0;
    /// Passes all the user's score records to `onRead`, or nullopt if they can't be read. Calls `onRead` on the main
    /// thread, possibly before returning.
    virtual void ReadScoreGameList(std::function<void(const ScoreList&)> onRead) = 0;
    virtual void WriteStatisticItem(const records::Statistic& item) = 0;
    virtual void WriteStatisticChartItem(const records::StatisticChart& item) = 0;
    virtual void WriteScoreGameItem(const records::ScoreGame& item) = 0;
};

/// Provides the sensor state that a session needs.
class ISessionSensor {
public:
    virtual ~ISessionSensor() = default;

    virtual records::EGameDeviceType Type() const = 0; ///< device type that the user has selected
    virtual bool IsElectrodeNormal() const = 0;
};

struct SessionServices {
    ISessionContent& content;
    ISessionStore& store;
    ISessionSensor& sensor;
};

} // namespace training
