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

/// What a session needs of the catalogue and the user's choices.
class ISessionContent {
public:
    virtual ~ISessionContent() = default;

    virtual std::optional<records::Methodology> SelectedMethodology() const = 0;
    virtual std::optional<records::GameDesc> SelectedGameDesc() const = 0;
    virtual std::vector<records::FrameDesc> FrameDescs() const = 0;
    virtual double CurrentGameMultiplierLevels() const = 0; ///< NaN: none
    virtual std::vector<records::AchieveDesc> Achievements(uint32_t gameId, uint32_t methodId) const = 0;
};

/// Where the results of sessions are kept.
class ISessionStore {
public:
    using ScoreList = std::optional<std::vector<records::ScoreGame>>;

    virtual ~ISessionStore() = default;

    virtual std::string UserId() const = 0;
    /// All score records of the user, or none when they can't be read. The answer comes on the main thread, possibly
    /// inside the call.
    virtual void ReadScoreGameList(std::function<void(const ScoreList&)> onRead) = 0;
    virtual void WriteStatisticItem(const records::Statistic& item) = 0;
    virtual void WriteStatisticChartItem(const records::StatisticChart& item) = 0;
    virtual void WriteScoreGameItem(const records::ScoreGame& item) = 0;
};

/// What a session asks of the sensor.
class ISessionSensor {
public:
    virtual ~ISessionSensor() = default;

    virtual records::EGameDeviceType Type() const = 0; ///< the line that the user chose
    virtual bool IsElectrodeNormal() const = 0;
};

struct SessionServices {
    ISessionContent& content;
    ISessionStore& store;
    ISessionSensor& sensor;
};

} // namespace training
