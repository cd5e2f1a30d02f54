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

/// The road of one training session: values come in from the sensor's thread, are calibrated, become the column, and
/// are timed against the frame; at the end the results are stored. The last session goes on answering until the next.
class DataProvider : public devices::ISessionData, public std::enable_shared_from_this<DataProvider> {
public:
    explicit DataProvider(const SessionServices& services) : services(services) {}

    engine::Event<EGameStatus> OnGameStatusChanged;
    bool TrainingModeIsActive = false;

    void SetActiveMethodologyWithGame();
    void GameStarted(const records::EegCalibrationResultData& externalCalibration);
    void GameStopped();
    void Update(); ///< once a frame
    void OnDestroy(); ///< the end of the application
    void SetGamePlayed(bool value) { gamePlayed = value; }
    void SetGameNeedSendStat(bool value) { gameNeedSendStat = value; }

    bool GameIsPlayed() const { return gamePlayed; } ///< any thread
    bool IsLongEnough() const { return session && session->statistics->IsLongEnough(); } ///< to be stored
    EGameStatus GameStatus() const { return gameStatus; }
    int DevicesCount() const { return 1; }
    int GameTimeoutMin() const;
    void SetGameTimeoutMin(int minutes);

    float CurrentClampedColumnValue() const { return currentValue; } ///< 0..1
    double CurrentRawColumnValue() const { return currentRawValue; }
    double LastCalibrationAvg() const { return lastCalibrationAvg; }
    records::EFrameZoneType ReadColorGroup() const;
    Frame ReadFrame(double timeSek) const;
    Frame ReadFrameCalibration() const;

    // The sessions of this application keep the frame's width: these only say so.

    void SetFrameMultiplierEnabled(bool value);
    void SetFrameMultiplier(float value);
    void ResetFrameMultiplier();

    /// A section of a game's additional settings, by the name of its record. None when there is none; throws for one
    /// that can't be read.
    template <class T>
    static std::optional<T> TryGetAddConfigInfo(const std::vector<records::GameDescConfigInfo>& infos);
    /// The selected game's. What can't be read is logged, and then there is none.
    template <class T>
    std::optional<T> TryGetAddConfigInfoForSelected() const;

    std::optional<records::Methodology> ActiveMethodology() const override { return methodology; }
    devices::EDeviceCalibrationState CalibrationState() const override;
    int CalibrationProgress() const override;
    bool StartCalibration(std::function<void()> serverCalibration) override;
    bool RestartCalibration(std::function<void()> serverCalibration) override;
    bool CleanCalibration() override;
    /// While the person attends to something else. False when it has to begin anew after that.
    bool HoldCalibration(bool on);

    // From any thread.

    bool CalibrationIsHeld() const { return gamePlayed && calibrationHeld; }
    void DataReceived(double value) { DataPackReceived({value}); }
    void DataPackReceived(std::vector<double> dataPack);
    void CalibrationDataReceived(devices::CalibrationStatusData status);

    /// One sample of the running game.
    void PushData(double timeSek, int fBottom, int fTop, int columnValue, bool used);
    void SaveStatisticsData();
    void KeepResults(); ///< stores what the running game has brought so far
    void SaveAchieveData(const std::vector<records::AchieveState>& pack);
    engine::Routine StatisticRoutine();

private:
    /// Destroyed from the last member to the first: the buffer's thread ends before what it calls.
    struct Session {
        std::shared_ptr<ScoreController> score;
        std::shared_ptr<CalibrationController> calibration;
        std::shared_ptr<ColumnController> column;
        std::shared_ptr<FrameController> frames;
        std::shared_ptr<AdaptationController> adaptation;
        std::unique_ptr<FrameSessionBuffer> buffer;
        std::unique_ptr<StatisticsController> statistics;
    };

    std::vector<records::FrameStage> LoadFrameStages() const;
    void InitClient(const records::EegCalibrationResultData& externalCalibration);
    void TieSession(Session& session);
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
    std::atomic<bool> calibrationHeld = false; ///< of the latest session
    bool gameNeedSendStat = false;
    double lastCalibrationAvg = 0;
    float currentValue = 0;
    double currentRawValue = 0;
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
    engine::Guarded("[DataProvider][TryGetAddConfigInfoForSelected]",
                    [&] { found = TryGetAddConfigInfo<T>(gameDesc.additionalConfigInfos); });
    return found;
}

} // namespace training
