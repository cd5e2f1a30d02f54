#pragma once

#include "devices/DeviceStates.h"
#include "records/EGameDeviceType.h"
#include "ui/shell/sensors/preparation/DevicePreparationViewBase.h"

namespace ui::shell {

/// Follows one kind of sensor while it is put on, and tells the view: whether it is connected, whether its electrodes
/// touch, and when they have touched long enough.
class DevicePreparationProviderBase : public engine::Component {
public:
    virtual records::EGameDeviceType IsProviderFor() const = 0;

    /// Gives the person a moment first. Both times are seconds.
    void Setup(DevicePreparationViewBase& view, float waitBeforeElectrodesReadTime, float waitBeforeElectrodesSetDone);
    void Reset(bool withStopElectrodes);

    void OnFixedStep(float seconds) override;
    void OnFrame(float) override;

protected:
    virtual void StartElectrodes();
    virtual void StopElectrodes();
    virtual void ResetElectrodesValue() = 0;
    virtual void SignElectrodesCallback() = 0;
    virtual void UnSignElectrodesCallback() = 0;
    virtual void AdditionalUiUpdate(float) {} ///< seconds since the last time
    virtual bool IsCanSetElectrodesDone() const = 0;
    virtual std::string ElectrodesText() const = 0; ///< their states, for developers

    bool isShowing = false;

private:
    enum class EConnectInUpdateState { NONE, CONNECTED, DISCONNECTED };

    engine::Routine WaitBeforeStart();
    void OnDeviceStateChanged(devices::EDeviceConnectionState);
    void ApplyConnection();
    void UpdateContact(float seconds);

    engine::Ref<DevicePreparationViewBase> view;
    EConnectInUpdateState needUpdateConnected = EConnectInUpdateState::NONE; ///< at the next step
    float normalElectrodesConnectionTime = 0; ///< seconds without a break
    float waitBeforeElectrodesReadTime = 3, waitBeforeElectrodesSetDone = 2;
    engine::RoutineHandle wait;

    BOOST_DESCRIBE_CLASS(DevicePreparationProviderBase, (Component), (), (), ())
};

} // namespace ui::shell
