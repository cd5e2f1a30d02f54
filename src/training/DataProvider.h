#pragma once

#include "devices/IDeviceHost.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "records/EegCalibration.h"
#include "records/EGameStatus.h"
#include "training/AdaptationController.h"
#include "training/ColumnController.h"
#include "training/ScoreController.h"
#include "training/StatisticsController.h"

#include <atomic>
#include <memory>

namespace training {

using records::EGameStatus;

/// Processes a training session's data. Receives signal values on the sensor's thread, calibrates them, and calculates
/// the player's value, a number from 0 to 100. Measures how long this value stays in the target frame (the range that
/// it must reach), and stores the results. The last session stays readable until the next one starts.
class DataProvider : public devices::IPlayerValueCalibration, public std::enable_shared_from_this<DataProvider> {
public:
    explicit DataProvider(const SessionServices& services) : services(services) {}

    engine::Event<EGameStatus> OnGameStatusChanged;
    bool TrainingModeIsActive = false;

    void SetActiveMethodologyWithGame();
    void GameStarted(const records::EegCalibrationResultData& externalCalibration);
    void GameStopped();
    void Update(); ///< call once per rendered frame
    void OnDestroy(); ///< called when the application ends
    void SetGamePlayed(bool value) { gamePlayed = value; }
    void SetGameNeedSendStat(bool value) { gameNeedSendStat = value; }

    bool GameIsPlayed() const { return gamePlayed; } ///< can be called on any thread
    bool IsLongEnoughToStore() const { return session && session->statistics->IsLongEnoughToStore(); }
    EGameStatus GameStatus() const { return gameStatus; }
    int DevicesCount() const { return 1; }
    int GameTimeoutMin() const;
    void SetGameTimeoutMin(int minutes);

    float CurrentClampedColumnValue() const { return currentValue; } ///< player's value, 0..1
    double CurrentRawColumnValue() const { return currentRawColumnValue; }
    double LastCalibrationAvg() const { return lastCalibrationAvg; }
    records::EFrameZoneType ReadColorGroup() const;
    Frame ReadFrame(double timeSek) const;
    Frame ReadFrameCalibration() const;

    // Not supported by this application. These functions only log the call.

    void SetFrameMultiplierEnabled(bool value);
    void SetFrameMultiplier(float value);
    void ResetFrameMultiplier();

    /// Returns the settings of type T from a game's additional settings, or nullopt if there are none. Throws if they
    /// can't be parsed.
    template <class T>
    static std::optional<T> TryGetAddConfigInfo(const std::vector<records::GameDescConfigInfo>& infos);
    /// Returns the settings of type T from the selected game's additional settings. Returns nullopt if they are missing
    /// or can't be parsed. Logs parse errors.
    template <class T>
    std::optional<T> TryGetAddConfigInfoForSelected() const;

    std::optional<records::Methodology> ActiveMethodology() const override { return methodology; }
    devices::EDeviceCalibrationState CalibrationState() const override;
    int CalibrationProgress() const override;
    bool StartCalibration(std::function<void()> serverCalibration) override;
    bool RestartCalibration(std::function<void()> serverCalibration) override;
    bool CleanCalibration() override;
    /// Returns false if the calibration has to be started again.
    bool SetCalibrationPaused(bool paused);

    // These functions can be called on any thread.

    void DataReceived(double value) { DataPackReceived({value}); }
    void DataPackReceived(std::vector<double> dataPack);
    void CalibrationDataReceived(devices::CalibrationStatusData status);

    /// Adds a sample of the running game to the statistics.
    void PushData(double timeSek, int fBottom, int fTop, int columnValue, bool used);
    void SaveStatisticsData();
    void SaveInterimResults(); ///< in case the system ends the application
    void SaveAchieveData(const std::vector<records::AchieveState>& pack);
    engine::Routine StatisticRoutine();

private:
    /// The objects of a session. `buffer` must be declared after the objects that its thread calls, so that the thread
    /// ends before they are destroyed.
    struct Session {
        std::shared_ptr<ScoreController> score;
        std::shared_ptr<CalibrationController> calibration;
        std::shared_ptr<ColumnController> column;
        std::shared_ptr<FrameController> frames;
        std::shared_ptr<AdaptationController> adaptation;
        std::unique_ptr<FrameSessionBuffer> buffer;
        std::unique_ptr<StatisticsController> statistics;
    };

    std::vector<records::FrameStage> FindMethodFrameStages() const;
    void InitClient(const records::EegCalibrationResultData& externalCalibration);
    void SubscribeSessionEvents(Session& session);
    void UnsignAll();
    void SetGameStatus(EGameStatus status);

    void OnCalibrationDataChanged(const CalibrationSlice& slice) { lastCalibrationAvg = slice.calc.avg; }
    void InvokeColumnChange(float value);

    SessionServices services;
    std::unique_ptr<Session> session;
    std::optional<records::Methodology> methodology;
    records::GameDesc gameDesc;
    EGameStatus gameStatus = EGameStatus::NOT_READY;
    std::atomic<bool> gamePlayed = false;
    bool gameNeedSendStat = false;
    double lastCalibrationAvg = 0;
    float currentValue = 0;
    double currentRawColumnValue = 0;
};

template <class T>
std::optional<T> DataProvider::TryGetAddConfigInfo(const std::vector<records::GameDescConfigInfo>& infos) {
    auto name = engine::ShortTypeName(typeid(T));
    for (auto& info : infos)
        if (info.type == name && !info.json.empty())
            return engine::ParseJson<T>(info.json);
    return std::nullopt;
}

template <class T>
std::optional<T> DataProvider::TryGetAddConfigInfoForSelected() const {
    std::optional<T> found;
    engine::RunGuarded("[DataProvider][TryGetAddConfigInfoForSelected] Can't read the game's additional settings",
                       [&] { found = TryGetAddConfigInfo<T>(gameDesc.additionalConfigInfos); });
    return found;
}

} // namespace training
