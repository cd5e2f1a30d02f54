#include "training/DataProvider.h"

#include "devices/DeviceSignals.h"
#include "engine/core/Format.h"
#include "engine/host/Phone.h"
#include "framework/RuntimeAppContext.h"
#include "training/FrameStages.h"

namespace training {

using devices::DeviceDataSignals;
using engine::Log::Info;
using framework::RuntimeAppContext;

void DataProvider::SetActiveMethodologyWithGame() {
    methodology = services.content.SelectedMethodology();
    gameDesc = services.content.SelectedGameDesc().value_or(records::GameDesc{});
}

void DataProvider::SetGameStatus(EGameStatus status) {
    gameStatus = status;
    OnGameStatusChanged.Raise(status);
}

void DataProvider::GameStarted(const records::EegCalibrationResultData& externalCalibration) {
    SetActiveMethodologyWithGame();
    if (!methodology)
        throw std::logic_error("[DataProvider][GameStarted] no methodology selected");
    InitClient(externalCalibration);
    SetGameStatus(EGameStatus::STARTED);
    gameNeedSendStat = false;
}

/// Returns the stages of a session. They define how the target frame (the range that the player's value must reach)
/// changes. If the catalogue has no stages for the training method, returns a single one with the method's default
/// target frame.
std::vector<records::FrameStage> DataProvider::FindMethodFrameStages() const {
    auto descs = services.content.FrameDescs();
    int index = methodology->frameId - 1;
    if (index >= 0 && index < int(descs.size()))
        return descs[index].stages;
    engine::Log::Error(engine::Format("[DataProvider][LoadFrameParam] The content has no frame stages with id {0}, so "
                                      "method {1} uses its default target frame",
                                      methodology->frameId, methodology->id));
    records::FramePhase always{.frameMax = double(methodology->frameTopDefault),
                               .frameMin = double(methodology->frameBottomDefault)};
    return {records::FrameStage{.phases = {always}}};
}

/// Replaces the session. If the new session can't be created, there is no session afterwards.
void DataProvider::InitClient(const records::EegCalibrationResultData& external) {
    session.reset();
    auto next = std::make_unique<Session>();
    auto& s = *next;
    s.score = std::make_shared<ScoreController>(services);
    s.score->StartGame();
    auto externalParams = external.IsEmpty() ? std::nullopt : std::optional(external.Params);
    s.calibration = std::make_shared<CalibrationController>(*methodology, services.sensor, externalParams);
    s.column = std::make_shared<ColumnController>(*methodology, *s.calibration);
    s.buffer = std::make_unique<FrameSessionBuffer>(methodology->orangeZone);
    s.statistics = std::make_unique<StatisticsController>(*s.buffer);
    s.frames = std::make_shared<FrameController>(
        GetFrameStages(FindMethodFrameStages(), gameDesc, services.content.HardPhaseDurationMultiplier()));
    s.adaptation = std::make_shared<AdaptationController>(
        *methodology, *s.buffer, *s.calibration, *s.frames,
        TryGetAddConfigInfoForSelected<records::EegFrameConfig>().value_or(records::EegFrameConfig{}));
    currentValue = s.column->Value() / 100;
    currentRawColumnValue = s.column->ValueRaw() / 100;
    SubscribeSessionEvents(s);
    session = std::move(next);
}

void DataProvider::SubscribeSessionEvents(Session& s) {
    auto self = shared_from_this();
    s.calibration->dataChanged.Add({self, &DataProvider::OnCalibrationDataChanged});
    s.calibration->dataChanged.Add({s.column, &ColumnController::OnCalibrationDataChange});
    s.calibration->progressChanged.Add(engine::Callback<int>(
        [](int progress) { DeviceDataSignals::Instance().CalibrationProgressChanged.Raise(progress); }));
    s.calibration->stateChanged.Add({s.column, &ColumnController::OnCalibrationStateChange});
    s.column->valueChanged.Add({self, &DataProvider::InvokeColumnChange});
    s.buffer->frameZoneTypeChanged.Add(engine::RelayToMainThread(engine::Callback<records::EFrameZoneType>(
        [](auto zone) { DeviceDataSignals::Instance().DeviceFrameZoneTypeChange.Raise(zone); })));
    s.statistics->statisticsPackChanged.Add({s.score, &ScoreController::ProcessSaveStatistic});
    s.statistics->onInterimSaveDue.Add({s.score, &ScoreController::SaveInterimSession});
    if (methodology->adaptationType == records::AdaptationType::NOT_USED)
        return;
    s.buffer->frameItemChanged.Add({s.adaptation, &AdaptationController::adaptationTick});
    if (methodology->adaptationType == records::AdaptationType::COLUMN_AND_FRAME)
        s.column->valueChanged.Add({s.adaptation, &AdaptationController::ColumnChanged});
}

void DataProvider::GameStopped() {
    Info("[DataProvider] GameStopped()");
    SetGameStatus(EGameStatus::STOPPED);
    UnsignAll();
    if (session) {
        session->score->StopGame();
        if (gameNeedSendStat)
            session->score->SaveSession();
        else
            Info("[DataProvider][GameStopped] Game stopped without statistic session save");
    }
    gamePlayed = false;
    gameNeedSendStat = false;
}

void DataProvider::OnDestroy() {
    Info("[DataProvider] OnDestroy()");
    UnsignAll();
    if (session)
        session->score->StopGame();
}

void DataProvider::UnsignAll() {
    Info("[DataProvider] UnsignAll()");
    if (!session)
        return;
    auto& s = *session;
    s.calibration->dataChanged.Clear();
    s.calibration->progressChanged.Clear();
    s.calibration->stateChanged.Clear();
    s.column->valueChanged.Clear();
    s.buffer->frameZoneTypeChanged.Clear();
    s.buffer->frameItemChanged.Clear();
    s.statistics->statisticsPackChanged.Clear();
    s.statistics->onInterimSaveDue.Clear();
}

void DataProvider::Update() {
    if (session && gamePlayed)
        session->calibration->Update();
}

int DataProvider::GameTimeoutMin() const {
    return RuntimeAppContext::Instance().SelectedGameTime;
}
void DataProvider::SetGameTimeoutMin(int minutes) {
    RuntimeAppContext::Instance().SelectedGameTime = minutes;
}

records::EFrameZoneType DataProvider::ReadColorGroup() const {
    return session ? session->buffer->getCurrentFrameZoneType() : records::EFrameZoneType::NULL_ZONE;
}

Frame DataProvider::ReadFrame(double timeSek) const {
    return session ? session->frames->ReadFrame(timeSek) : Frame{};
}

Frame DataProvider::ReadFrameCalibration() const {
    return methodology ? Frame{methodology->frameBottomDefault, methodology->frameTopDefault} : Frame{};
}

void DataProvider::SetFrameMultiplierEnabled(bool) {
    Info("[DataProvider][SetFrameMultiplierEnabled] Dont alow for Veltra");
}
void DataProvider::SetFrameMultiplier(float) {
    Info("[DataProvider][SetFrameMultiplier] Dont alow for Veltra");
}
void DataProvider::ResetFrameMultiplier() {
    Info("[DataProvider][ResetFrameMultiplier] Dont alow for Veltra");
}

devices::EDeviceCalibrationState DataProvider::CalibrationState() const {
    return session ? session->calibration->getState() : devices::EDeviceCalibrationState::NO_STARTED;
}

int DataProvider::CalibrationProgress() const {
    return session ? session->calibration->CalibrationProgress() : 0;
}

bool DataProvider::StartCalibration(std::function<void()> serverCalibration) {
    if (!session)
        return false;
    session->calibration->ServerCalibrationStarter = std::move(serverCalibration);
    session->calibration->startCalibration();
    return true;
}

bool DataProvider::RestartCalibration(std::function<void()> serverCalibration) {
    if (!session)
        return false;
    session->calibration->ServerCalibrationStarter = std::move(serverCalibration);
    session->calibration->restartCalibration();
    return true;
}

bool DataProvider::CleanCalibration() {
    if (!session)
        return false;
    session->calibration->cleanCalibration();
    return true;
}

bool DataProvider::SetCalibrationPaused(bool paused) {
    if (!session)
        return true;
    if (!paused)
        return session->calibration->Resume();
    session->calibration->Pause();
    return true;
}

/// Forwards values to the main thread. Ignores values while the application is in the background, because the posted
/// tasks would pile up.
void DataProvider::DataPackReceived(std::vector<double> dataPack) {
    if (engine::Phone::Get().IsPaused())
        return;
    engine::Post([self = weak_from_this(), dataPack = std::move(dataPack)] {
        auto provider = self.lock();
        if (!provider || !provider->session)
            return;
        provider->session->calibration->dataPackProcess(dataPack);
        provider->session->column->dataPackProcess(dataPack);
    });
}

/// Forwards the progress of a calibration to the main thread. Ignores reports while the application is in the
/// background, because the calibration starts again afterwards.
void DataProvider::CalibrationDataReceived(devices::CalibrationStatusData status) {
    if (engine::Phone::Get().IsPaused())
        return;
    engine::Post([self = weak_from_this(), status] {
        auto provider = self.lock();
        if (provider && provider->session)
            provider->session->calibration->VeltraCalibrationProcess(status);
    });
}

/// Updates the player's value. Divides by 100, because multiplying by 0.01 would lower more of the whole percentages by
/// one when games convert the value back.
void DataProvider::InvokeColumnChange(float value) {
    currentValue = value / 100;
    currentRawColumnValue = session->column->ValueRaw() / 100;
}

void DataProvider::PushData(double timeSek, int fBottom, int fTop, int columnValue, bool used) {
    if (session)
        session->buffer->pushData({timeSek, fTop, fBottom, columnValue, used, 0});
}

void DataProvider::SaveStatisticsData() {
    if (!session)
        return;
    session->buffer->ProcessPendingSamples();
    session->statistics->SaveStatistics();
}

void DataProvider::SaveInterimResults() {
    if (!session || !gamePlayed)
        return;
    SaveStatisticsData();
    session->score->SaveInterimSession();
}

void DataProvider::SaveAchieveData(const std::vector<records::AchieveState>& pack) {
    if (session)
        session->score->ProcessPackSaveAchieve(pack);
}

engine::Routine DataProvider::StatisticRoutine() {
    return session->statistics->Process();
}

} // namespace training
