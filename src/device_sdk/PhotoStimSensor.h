#pragma once

#include "device_sdk/Sensor.h"

namespace device_sdk {

/// A photo-stimulator that can be attached to a clinical amplifier.
class PhotoStimSensor : public Sensor {
public:
    using Sensor::Sensor;

    SensorStimulModeChanged& EventSensorPhotoStimModeChanged() { return modeChanged; }
    SensorStimulSyncStateChanged& EventSensorPhotoStimSyncStateChanged() { return syncStateChanged; }
    SensorStimulMode PhotoStimMode() const;
    SensorStimulSyncState PhotoStimSyncState() const;
    std::vector<StimulPhase> PhotoStimPrograms() const;
    void SetPhotoStimPrograms(const std::vector<StimulPhase>& programs);
    double PhotoStimTimeDefer() const;
    void SetPhotoStimTimeDefer(double time);

protected:
    void Register() override;
    void Unregister() override;

private:
    static void PhotoStimModeCallbackSensor(SdkHandle, SensorStimulMode mode, void* user);
    static void PhotoStimSyncStateCallbackSensor(SdkHandle, SensorStimulSyncState state, void* user);

    CallbackTargetId targetId;
    SdkHandle modeRegistration = 0;
    SdkHandle syncStateRegistration = 0;
    SensorStimulModeChanged modeChanged;
    SensorStimulSyncStateChanged syncStateChanged;
};

} // namespace device_sdk
