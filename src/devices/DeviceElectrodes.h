#pragma once

#include "devices/DeviceConfigureAction.h"
#include "devices/ProviderTempBase.h"
#include "devices/Veltra2ElectrodesProvider.h"
#include "devices/VeltraElectrodesProvider.h"

#include <atomic>
#include <mutex>

namespace devices {

/// Monitors electrode contact. Headbands report the resistance of each electrode, body sensors only one state for all
/// electrodes.
class DeviceElectrodes : public ProviderTempBase, public std::enable_shared_from_this<DeviceElectrodes> {
public:
    static constexpr double DEFAULT_EMG_SIGNAL_ELECTRODES_TRIGGER = 0.0015;
    static constexpr int DEFAULT_ELECTRODES_WAIT_TIME_SEC = 6;
    static constexpr int DEFAULT_ARTIFACT_TO_ELECTRODES_WAIT_TIME_SEC = 10;

    void StartElectrodesConnectionIfCan(bool withStartElectrodeSignal);
    void StopElectrodesConnection(bool withStopElectrodeSignal);
    void UpdateEmgTrigger();
    void SetEmgSignalElectrodesTrigger(double value) { emgSignalElectrodesTrigger = value; }

    // These functions are callable from any thread.

    EDeviceElectrodeState ElectrodeState() const { return deviceElectrodeState; }
    bool IsElectrodeNormal() const;
    double CurrentEmgSignalElectrodesTrigger() const { return emgSignalElectrodesTrigger; }
    double GetCurrentEmgElectrodeTrigger() const { return emgSignalElectrodesTrigger; }
    ResistanceStateData LastResistState() const;
    void UpdateVl2ChannelsInfo(Vl2EegChannelsInfo info) { vl2ElectrodesProvider.UpdateChInfo(info); }
    void CallInMainSetElectrodeState(bool elNormal);

    /// Call this when an artifact starts or ends. If the artifact lasts for
    /// DEFAULT_ARTIFACT_TO_ELECTRODES_WAIT_TIME_SEC, the electrodes are treated as if they had lost contact.
    void OnArtifactChangedReceived(bool isArtifact);

protected:
    void OnInit() override;
    void OnDeinit() override;
    void OnUpdate() override;

private:
    void SignElectrodes(const SensorPtr& sensor, bool withStart);
    void UnsignElectrodes(const SensorPtr& sensor, bool withStop);
    void SignMiotraElectrodesStateChannel(const SensorPtr& sensor, bool withStartSignal);
    void SetMiotraElectrodeSource(const SensorPtr& sensor, bool withStartSignal);
    void OnMiotraElectrodeSourceResult(const SensorPtr& sensor, device_sdk::SensorExternalSwitchInput needed,
                                       bool withStartSignal, DeviceConfigureAction::EResult result);
    void UnsignMiotraElectrodesStateChannel(const SensorPtr& sensor, bool withStopSignal);
    void SignVeltraResistanceChannel(const SensorPtr& sensor, bool withStartResist);
    void UnSignVeltraResistanceChannel(const SensorPtr& sensor, bool withStopResist);

    void SetResistanceSubscribed(const SensorPtr& sensor, bool subscribed);

    void OnElectrodesStartRequested();
    void OnElectrodesStopRequested();
    void OnResistanceChanged(const SensorPtr& sensor, const device_sdk::VeltraResistData& data);
    void OnSamplesResistanceChanged(const SensorPtr& sensor,
                                    const std::vector<device_sdk::ResistRefChannelsData>& data);
    void PublishResistance(const ResistanceStateData& raw, const std::array<EResistanceState, 4>& states);
    void onElectrodeStateChanged(const SensorPtr& sensor, device_sdk::MiotraElectrodeState elState);
    void SetElectrodeState(EDeviceElectrodeState newState);
    void CheckForLongArtifact(float seconds);

    float electrodesWaitTime = DEFAULT_ELECTRODES_WAIT_TIME_SEC;
    std::atomic<float> artifactToElectrodesWaitTime = DEFAULT_ARTIFACT_TO_ELECTRODES_WAIT_TIME_SEC;
    std::atomic<bool> artifactToElectrodesWaitActive = false;
    std::atomic<bool> lastArtifactValue = false;
    std::atomic<double> emgSignalElectrodesTrigger = DEFAULT_EMG_SIGNAL_ELECTRODES_TRIGGER;
    std::atomic<EDeviceElectrodeState> deviceElectrodeState = EDeviceElectrodeState::UNKNOWN;
    VeltraElectrodesProvider vlElectrodesProvider;
    Veltra2ElectrodesProvider vl2ElectrodesProvider;
    std::atomic<bool> incompleteRecordLogged = false;
    mutable std::mutex resistMutex;
    ResistanceStateData lastResistState;
};

} // namespace devices
