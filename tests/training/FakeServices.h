#pragma once

#include "training/ISessionServices.h"

#include <limits>

namespace training {

/// Provides a catalogue with one training method and one game, an in-memory store, and a sensor with good contact.
struct FakeServices : ISessionContent, ISessionStore, ISessionSensor {
    records::Methodology methodology;
    records::GameDesc game;
    std::vector<records::FrameDesc> frames;
    std::vector<records::AchieveDesc> achievements;
    ScoreList scores = std::vector<records::ScoreGame>{};
    bool answersLater = false;
    std::function<void(const ScoreList&)> waiting;
    std::vector<records::Statistic> statistics;
    std::vector<records::StatisticChart> charts;
    std::vector<records::ScoreGame> savedScores;
    records::EGameDeviceType line = records::EGameDeviceType::Veltra;
    bool contact = true;

    FakeServices() {
        methodology.id = 1;
        methodology.devTypes = {records::EGameDeviceType::Veltra, records::EGameDeviceType::Miotra};
        methodology.methodTypes = {records::MethodType::EEG_ALPHA};
        methodology.calibrationWindow = 5;
        methodology.calibrationScaleStart = 50;
        methodology.columnWindow = 3;
        methodology.columnDefault = 40;
        methodology.frameId = 1;
        methodology.orangeZone = 10;
        methodology.frameTopDefault = 100;
        methodology.frameBottomDefault = 60;
        frames = {{1, {{1, 1, {{1, 0, 0, 100, 60}}}}}};
    }

    std::optional<records::Methodology> SelectedMethodology() const override { return methodology; }
    std::optional<records::GameDesc> SelectedGameDesc() const override { return game; }
    std::vector<records::FrameDesc> FrameDescs() const override { return frames; }
    double HardPhaseDurationMultiplier() const override { return std::numeric_limits<double>::quiet_NaN(); }
    std::vector<records::AchieveDesc> Achievements(uint32_t, uint32_t) const override { return achievements; }
    std::string UserId() const override { return "user"; }
    void ReadScoreGameList(std::function<void(const ScoreList&)> onRead) override {
        if (answersLater)
            waiting = std::move(onRead);
        else
            onRead(scores);
    }
    void WriteStatisticItem(const records::Statistic& item) override { Store(statistics, item); }
    void WriteStatisticChartItem(const records::StatisticChart& item) override { Store(charts, item); }
    void WriteScoreGameItem(const records::ScoreGame& item) override { Store(savedScores, item); }
    records::EGameDeviceType Type() const override { return line; }
    bool IsElectrodeNormal() const override { return contact; }

private:
    /// Adds an item, or replaces the item with the same id.
    template <class T>
    static void Store(std::vector<T>& list, const T& item) {
        std::erase_if(list, [&](const T& each) { return each.id == item.id; });
        list.push_back(item);
    }
};

} // namespace training
