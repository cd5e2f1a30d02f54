#pragma once

#include "devices/DeviceStates.h"
#include "records/EGameDeviceType.h"
#include "ui/shell/sensors/preparation/DevicePreparationViewBase.h"

namespace ui::shell {

/// Monitors a sensor while the user puts it on, and reports to the view: whether it is connected, whether its
/// electrodes have contact, and when they have had it long enough.
class DevicePreparationProviderBase : public engine::Component {
public:
    virtual records::EGameDeviceType IsProviderFor() const = 0;

    /// Starts after a delay in which the user puts the sensor on. Both times are in seconds.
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
    virtual void AdditionalUiUpdate(float) {} ///< seconds since the last call
    virtual bool IsCanSetElectrodesDone() const = 0;
    virtual std::string ElectrodesText() const = 0; ///< states of the electrodes, for developers

    bool isShowing = false;

private:
    enum class EConnectInUpdateState { NONE, CONNECTED, DISCONNECTED };

    engine::Routine WaitBeforeStart();
    void OnDeviceStateChanged(devices::EDeviceConnectionState);
    void ApplyConnection();
    void UpdateContact(float seconds);

    engine::Ref<DevicePreparationViewBase> view;
    EConnectInUpdateState needUpdateConnected = EConnectInUpdateState::NONE; ///< for the next fixed step
    float normalElectrodesConnectionTime = 0; ///< seconds without a break
    float waitBeforeElectrodesReadTime = 3, waitBeforeElectrodesSetDone = 2;
    engine::RoutineHandle wait;

    BOOST_DESCRIBE_CLASS(DevicePreparationProviderBase, (Component), (), (), ())
};

} // namespace ui::shell
