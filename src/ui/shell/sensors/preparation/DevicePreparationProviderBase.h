#pragma once

#include "devices/DeviceStates.h"
#include "records/EGameDeviceType.h"
#include "ui/shell/sensors/preparation/DevicePreparationViewBase.h"

namespace ui::shell {

/// Monitors a sensor while the user puts it on. Shows the user whether the sensor is connected, whether its electrodes
/// have contact, and whether the contact has lasted long enough.
class DevicePreparationProviderBase : public engine::Component {
public:
    virtual records::EGameDeviceType IsProviderFor() const = 0;

    /// Gives the user `waitBeforeElectrodesReadTime` seconds to put the sensor on. Then starts to check whether its
    /// electrodes have contact with the skin. When the contact has lasted for `waitBeforeElectrodesSetDone` seconds,
    /// `view` shows that the sensor is ready.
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
    virtual void AdditionalUiUpdate(float) {} ///< called in each fixed step with the seconds since the last step
    virtual bool IsCanSetElectrodesDone() const = 0;
    virtual std::string ElectrodesDebugText() const = 0; ///< returns the states of the electrodes

    bool isShowing = false;

private:
    enum class EConnectInUpdateState { NONE, CONNECTED, DISCONNECTED };

    engine::Routine StartAfterDelay();
    void OnDeviceStateChanged(devices::EDeviceConnectionState);
    void ApplyConnectionChange();
    void ShowContactStep(float seconds);

    engine::Ref<DevicePreparationViewBase> view;
    /// The new state of the connection if it has changed since the last fixed step, otherwise NONE.
    EConnectInUpdateState needUpdateConnected = EConnectInUpdateState::NONE;
    float normalElectrodesConnectionTime = 0; ///< seconds of uninterrupted electrode contact
    float waitBeforeElectrodesReadTime = 3, waitBeforeElectrodesSetDone = 2;
    engine::RoutineHandle wait;

    BOOST_DESCRIBE_CLASS(DevicePreparationProviderBase, (Component), (), (), ())
};

} // namespace ui::shell
