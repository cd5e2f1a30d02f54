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
    /// Returns the factor by which to multiply the duration of the target frame's harder phases. It depends on the
    /// selected difficulty level. Returns NaN if no factor is configured for this level.
    virtual double CurrentGameMultiplierLevels() const = 0;
    virtual std::vector<records::AchieveDesc> Achievements(uint32_t gameId, uint32_t methodId) const = 0;
};

/// Stores the results of sessions.
class ISessionStore {
public:
    using ScoreList = std::optional<std::vector<records::ScoreGame>>;

    virtual ~ISessionStore() = default;

    virtual std::string UserId() const = 0;
    /// Reads all score records of the user. Calls `onRead` with them, or with nullopt if they can't be read. `onRead`
    /// is called on the main thread, possibly before this function returns.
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
