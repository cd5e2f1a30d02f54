#include "devices/DeviceElectrodes.h"

#include "devices/DeviceProvider.h"
#include "devices/DeviceSignals.h"
#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "engine/core/SetSubscribed.h"
#include "engine/host/Phone.h"

namespace devices {

using device_sdk::IMiotraSensorBase;
using device_sdk::MiotraElectrodeState;
using device_sdk::SensorExternalSwitchInput;
using device_sdk::SensorFeature;
using engine::BoolText;
using engine::EnumName;
using engine::Format;
using records::EGameDeviceType;
using enum DeviceToAppState;
namespace Log = engine::Log;

void DeviceElectrodes::OnInit() {
    DeviceSignals::Instance().ElectrodesStartReceive.Add(
        {shared_from_this(), &DeviceElectrodes::OnElectrodesStartRequested});
}

void DeviceElectrodes::OnDeinit() {
    DeviceSignals::Instance().ElectrodesStartReceive.Remove(
        {shared_from_this(), &DeviceElectrodes::OnElectrodesStartRequested});
}

void DeviceElectrodes::StartElectrodesConnectionIfCan(bool withStartElectrodeSignal) {
    if (provider->selectedDeviceType() == EGameDeviceType::Veltra && provider->inGame())
        return provider->deviceToAppStateList().Remove(ElectrodesConnectionNeeded);
    if (provider->IsConnected()) {
        Log::Info("[DeviceElectrodes][StartElectrodesConnectionIfCan] add state and start electrodes");
        SignElectrodes(provider->currentSensor(), withStartElectrodeSignal);
    } else {
        Log::Info("[DeviceElectrodes][StartElectrodesConnectionIfCan] device is not connected, only add state");
    }
    provider->deviceToAppStateList().Add(ElectrodesConnectionNeeded);
}

void DeviceElectrodes::StopElectrodesConnection(bool withStopElectrodeSignal) {
    if (provider->IsConnected())
        UnsignElectrodes(provider->currentSensor(), withStopElectrodeSignal);
    else
        Log::Info("[DeviceElectrodes][StopElectrodesConnection] device is not connected, only remove state");
    provider->deviceToAppStateList().Remove(ElectrodesConnectionNeeded);
}

void DeviceElectrodes::SignElectrodes(const SensorPtr& sensor, bool withStart) {
    if (!sensor)
        return;
    auto family = sensor->SensFamily();
    auto line = SensorUtils::GetEDeviceSelectionFromDevType(family);
    if (line == EGameDeviceType::Miotra)
        SignMiotraElectrodesStateChannel(sensor, withStart);
    else if (line == EGameDeviceType::Veltra)
        SignVeltraResistanceChannel(sensor, withStart);
    else
        Log::Error("[DeviceElectrodes][SignElectrodes] not impl for devType" + EnumName(family));
}

void DeviceElectrodes::UnsignElectrodes(const SensorPtr& sensor, bool withStop) {
    if (!sensor)
        return;
    auto family = sensor->SensFamily();
    auto line = SensorUtils::GetEDeviceSelectionFromDevType(family);
    if (line == EGameDeviceType::Miotra)
        UnsignMiotraElectrodesStateChannel(sensor, withStop);
    else if (line == EGameDeviceType::Veltra)
        UnSignVeltraResistanceChannel(sensor, withStop);
    else
        Log::Error("[DeviceElectrodes][UnsignElectrodes] not impl for deviceType" + EnumName(family));
}

// Functions for body sensors

void DeviceElectrodes::SignMiotraElectrodesStateChannel(const SensorPtr& sensor, bool withStartSignal) {
    if (!sensor)
        return Log::Error("[DeviceElectrodes][SignToElectrodesStateChannel] device is null!");
    if (!sensor->IsSupportedFeature(SensorFeature::FeatureSignal) &&
        !sensor->IsSupportedFeature(SensorFeature::FeatureResist))
        return Log::Info("[DeviceElectrodes][SignToElectrodesStateChannel] Miotra not supported signal or resist");
    try {
        UnsignMiotraElectrodesStateChannel(sensor, withStartSignal);
        Log::Info("[DeviceElectrodes][SignToElectrodesStateChannel] Miotra withStartSignal: " +
                  BoolText(withStartSignal));
        deviceElectrodeState = EDeviceElectrodeState::UNKNOWN;
        SetMiotraElectrodeSource(sensor, withStartSignal);
        DeviceSignals::Instance().ElectrodesStopReceive.AddUnique(
            {shared_from_this(), &DeviceElectrodes::OnElectrodesStopRequested});
    } catch (...) {
        Log::Error("[DeviceElectrodes][SignToElectrodesStateChannel] error, msg: " + engine::ErrorText());
    }
}

void DeviceElectrodes::SetMiotraElectrodeSource(const SensorPtr& sensor, bool withStartSignal) {
    auto* body = dynamic_cast<IMiotraSensorBase*>(sensor.get());
    if (!body)
        return;
    body->EventMiotraElectrodeStateChanged().AddUnique(
        {shared_from_this(), &DeviceElectrodes::onElectrodeStateChanged});
    auto needed = provider->GetNeededMiotraElectrodesSource();
    CallInMainSetElectrodeState(false);
    provider->SetMiotraElectrodesSource(sensor, needed, [=, this](DeviceConfigureAction::EResult result) {
        try {
            OnMiotraElectrodeSourceResult(sensor, needed, withStartSignal, result);
        } catch (...) {
            Log::Error("[DeviceElectrodes][SignToElectrodesStateChannel] error, msg: " + engine::ErrorText());
        }
    });
}

void DeviceElectrodes::OnMiotraElectrodeSourceResult(const SensorPtr& sensor, SensorExternalSwitchInput needed,
                                                     bool withStartSignal, DeviceConfigureAction::EResult result) {
    if (result == DeviceConfigureAction::EResult::Failed) {
        Log::Error(Format("[DeviceElectrodes][SignToElectrodesStateChannel] Cant continue, electrodes source set error "
                          "(withStartSignal: {0})!",
                          withStartSignal));
        return DeviceSignals::Instance().DeviceElectrodesSetFail();
    }
    Log::Info(Format("[DeviceElectrodes][SignToElectrodesStateChannel] electrodes set result: {0}", EnumName(result)));
    if (withStartSignal)
        provider->StartSignal(true);
    if (!provider->IsConnected())
        return provider->deviceToAppStateList().Remove(ElectrodesConnectionNeeded);
    auto& body = SensorUtils::ConvertSensor<IMiotraSensorBase>(sensor);
    CallInMainSetElectrodeState(body.ElectrodeState() == MiotraElectrodeState::ElStNormal);
    if (body.ExtSwInput() == needed)
        return provider->deviceToAppStateList().Remove(ElectrodesConnectionNeeded);
    Log::Error(Format("[DeviceElectrodes][SignToElectrodesStateChannel] Electrodes source is wrong (need {0})",
                      EnumName(needed)));
    DeviceSignals::Instance().DeviceElectrodesSetFail();
}

void DeviceElectrodes::UnsignMiotraElectrodesStateChannel(const SensorPtr& sensor, bool withStopSignal) {
    Log::Info("[DeviceElectrodes][UnsignMiotraElectrodesStateChannel] Miotra withStopSignal: " +
              BoolText(withStopSignal));
    if (auto* body = dynamic_cast<IMiotraSensorBase*>(sensor.get()))
        body->EventMiotraElectrodeStateChanged().Remove(
            {shared_from_this(), &DeviceElectrodes::onElectrodeStateChanged});
    DeviceSignals::Instance().ElectrodesStopReceive.Remove(
        {shared_from_this(), &DeviceElectrodes::OnElectrodesStopRequested});
    if (withStopSignal)
        provider->StopSignal(true);
}

void DeviceElectrodes::onElectrodeStateChanged(const SensorPtr& sensor, MiotraElectrodeState elState) {
    if (!sensor)
        return Log::Info("[DeviceElectrodes][onElectrodeStateChanged] sensor == null");
    CallInMainSetElectrodeState(elState == MiotraElectrodeState::ElStNormal);
}

// Functions for headbands

void DeviceElectrodes::SignVeltraResistanceChannel(const SensorPtr& sensor, bool withStartResist) {
    UnSignVeltraResistanceChannel(sensor, false);
    Log::Info("[DeviceElectrodes][SignVeltraResistanceChannel] withStartResist: " + BoolText(withStartResist));
    vlElectrodesProvider.UpdateResistanceTriggers(*provider);
    vl2ElectrodesProvider.UpdateResistanceTriggers(*provider);
    if (sensor->IsSupportedFeature(SensorFeature::FeatureResist))
        SetResistanceSubscribed(sensor, true);
    if (withStartResist)
        provider->StartResist();
    deviceElectrodeState = EDeviceElectrodeState::ELECTRODE_NORMAL;
    DeviceSignals::Instance().ElectrodesStopReceive.AddUnique(
        {shared_from_this(), &DeviceElectrodes::OnElectrodesStopRequested});
}

void DeviceElectrodes::UnSignVeltraResistanceChannel(const SensorPtr& sensor, bool withStopResist) {
    Log::Info("[DeviceElectrodes][UnSignVeltraResistanceChannel] withStopResist: " + BoolText(withStopResist));
    SetResistanceSubscribed(sensor, false);
    if (withStopResist)
        provider->StopResist();
    DeviceSignals::Instance().ElectrodesStopReceive.Remove(
        {shared_from_this(), &DeviceElectrodes::OnElectrodesStopRequested});
}

void DeviceElectrodes::SetResistanceSubscribed(const SensorPtr& sensor, bool subscribed) {
    if (auto* named = dynamic_cast<device_sdk::IFourElectrodes*>(sensor.get()))
        engine::SetSubscribed(named->EventVeltraResistDataRecived(),
                              {shared_from_this(), &DeviceElectrodes::OnResistanceChanged}, subscribed);
    else if (auto* listed = dynamic_cast<device_sdk::IVeltra2Sensor*>(sensor.get()))
        engine::SetSubscribed(listed->EventVeltra2ResistDataRecived(),
                              {shared_from_this(), &DeviceElectrodes::OnSamplesResistanceChanged}, subscribed);
}

void DeviceElectrodes::OnResistanceChanged(const SensorPtr&, const device_sdk::VeltraResistData& data) {
    ResistanceStateData raw;
    auto states = vlElectrodesProvider.CalcElectrodeStates(data, raw);
    PublishResistance(raw, states);
}

void DeviceElectrodes::OnSamplesResistanceChanged(const SensorPtr&,
                                                  const std::vector<device_sdk::ResistRefChannelsData>& data) {
    if (data.empty())
        return;
    if (!vl2ElectrodesProvider.HasAllElectrodes(data.back())) {
        if (!incompleteRecordLogged.exchange(true))
            Log::Error(
                "[DeviceElectrodes][OnSamplesResistanceChanged] Ignored a resistance record that lacks an electrode");
        return;
    }
    ResistanceStateData raw;
    auto states = vl2ElectrodesProvider.CalcElectrodeStates(data.back(), raw);
    PublishResistance(raw, states);
}

void DeviceElectrodes::PublishResistance(const ResistanceStateData& raw,
                                         const std::array<EResistanceState, 4>& states) {
    {
        std::lock_guard lock(resistMutex);
        lastResistState = raw;
    }
    if (engine::Phone::Get().IsPaused())
        return; // while paused, the main thread doesn't run its queue, so the events would pile up
    DeviceSignals::Instance().ResistanceReceived(raw.ResistO1, raw.ResistO2, raw.ResistT3, raw.ResistT4);
    DeviceSignals::Instance().ResistanceStatesReceived(states[0], states[1], states[2], states[3]);
}

ResistanceStateData DeviceElectrodes::LastResistState() const {
    std::lock_guard lock(resistMutex);
    return lastResistState;
}

// Functions for all sensors

void DeviceElectrodes::OnElectrodesStartRequested() {
    if (isInited())
        StartElectrodesConnectionIfCan(true);
}

void DeviceElectrodes::OnElectrodesStopRequested() {
    if (isInited())
        UnsignElectrodes(provider->currentSensor(), true);
}

bool DeviceElectrodes::IsElectrodeNormal() const {
    return provider->IsConnected() && (provider->selectedDeviceType() == EGameDeviceType::Veltra ||
                                       deviceElectrodeState == EDeviceElectrodeState::ELECTRODE_NORMAL);
}

void DeviceElectrodes::CallInMainSetElectrodeState(bool elNormal) {
    engine::Post([self = shared_from_this(), elNormal] {
        if (self->isInited())
            self->SetElectrodeState(elNormal ? EDeviceElectrodeState::ELECTRODE_NORMAL
                                             : EDeviceElectrodeState::ELECTRODE_LOST);
    });
}

void DeviceElectrodes::SetElectrodeState(EDeviceElectrodeState newState) {
    if (deviceElectrodeState.exchange(newState) == newState)
        return;
    Log::Info("[DeviceElectrodes] Device electrodes state changed to " + EnumName(newState));
    DeviceDataSignals::Instance().DeviceElectrodeStateChanged(newState);
    auto& calibrator = provider->calibrator();
    if (provider->selectedDeviceType() != EGameDeviceType::Miotra || !provider->inGame() ||
        newState != EDeviceElectrodeState::ELECTRODE_LOST ||
        calibrator.CurrentState() != EDeviceCalibrationState::RUNNING)
        return;
    calibrator.SetReCalibration();
    calibrator.RestartCalibration();
}

void DeviceElectrodes::UpdateEmgTrigger() {
    auto& calibration = provider->calibrator().EegCalibration();
    double used = calibration.UsedEmgTrigger();
    bool isUsable = used > 0 && std::isfinite(used) && calibration.HasResult();
    double value = isUsable ? used : calibration.GetSelectedEmgTriggerValue();
    Log::Info(Format("[DeviceElectrodes][UpdateEmgTrigger] Set emg trigger to {0}", value));
    emgSignalElectrodesTrigger = value;
}

void DeviceElectrodes::OnArtifactChangedReceived(bool isArtifact) {
    if (lastArtifactValue.exchange(isArtifact) == isArtifact)
        return;
    if (isArtifact)
        artifactToElectrodesWaitTime = DEFAULT_ARTIFACT_TO_ELECTRODES_WAIT_TIME_SEC;
    artifactToElectrodesWaitActive = isArtifact;
    if (!isArtifact)
        CallInMainSetElectrodeState(true);
}

void DeviceElectrodes::OnUpdate() {
    float seconds = engine::Clock::Get().Delta();
    if (electrodesWaitTime > 0) {
        electrodesWaitTime -= seconds;
    } else {
        electrodesWaitTime = DEFAULT_ELECTRODES_WAIT_TIME_SEC;
        if (provider->deviceToAppStateList().Contains(ElectrodesConnectionNeeded) && provider->inGame() &&
            !provider->setupElectrodesInProcess() && provider->restrictions().IsBtExecuteAllowed())
            StartElectrodesConnectionIfCan(true);
    }
    CheckForLongArtifact(seconds);
}

void DeviceElectrodes::CheckForLongArtifact(float seconds) {
    if (!artifactToElectrodesWaitActive)
        return;
    if (artifactToElectrodesWaitTime > 0) {
        artifactToElectrodesWaitTime = artifactToElectrodesWaitTime - seconds;
        return;
    }
    artifactToElectrodesWaitActive = false;
    if (lastArtifactValue)
        CallInMainSetElectrodeState(false);
}

} // namespace devices
