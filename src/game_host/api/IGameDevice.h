#pragma once

#include "game_host/api/UpdatableGameDeviceStatus.h"
#include "records/DeviceStates.h"
#include "records/EGameDeviceType.h"
#include "records/Frame.h"

namespace game_host {

/// One player's sensor: its state, the trained value, and the target frame for this value. Value and target frame are 0
/// to 100 unless noted otherwise.
class IGameDevice {
public:
    virtual ~IGameDevice() = default;

    virtual int ReadValue() const = 0; ///< 0..100
    virtual float ReadValueF() const = 0; ///< 0..1
    virtual float ReadUnclampedValue() const = 0;
    /// Returns the zone in which the value lies, relative to the target frame.
    virtual records::EFrameZoneType ReadColorGroup() const = 0;
    virtual records::Frame ReadCurrentFrame() const = 0;
    /// Returns the target frame at this game time, which may be in the future.
    virtual records::Frame ReadFrame(double forTimeSec) const = 0;
    int ReadBottom(double forTimeSec) const { return ReadFrame(forTimeSec).bottom; }
    int ReadTop(double forTimeSec) const { return ReadFrame(forTimeSec).top; }
    virtual records::Frame ReadFrameCalibration() const = 0; ///< target frame to show during calibration

    UpdatableGameDeviceStatus UpdatableStatus; ///< values that the game clock read last

    virtual int Id() const = 0; ///< the player's number
    virtual records::EGameDeviceType Type() const = 0; ///< product line that the user chose
    virtual records::EDeviceConnectionState ConnectionState() const = 0;
    virtual records::EDeviceElectrodeState ElectrodeState() const = 0;
    virtual int BatteryValue() const = 0; ///< percent
    virtual records::EDevicePowerState DevicePowerState() const = 0;
    virtual records::ESignalState SignalState() const = 0;
    virtual double LastRawSignal() const = 0; ///< last output of the signal processing
    virtual records::EDeviceCalibrationState CalibrationState() const = 0;
    virtual int CalibrationProgress() const = 0; ///< 0..100
    virtual bool NeedRecalibration() const = 0;
    virtual bool IsConnected() const = 0;
    virtual bool IsElectrodeNormal() const = 0;
    bool IsSignalNormal() const { return SignalState() == records::ESignalState::SIGNAL_QUALITY_NORMAL; }
    virtual bool ArtifactIsActive() const = 0;
    /// Returns false while a problem of the sensor stops the game.
    bool IsSensorFine() const {
        return IsConnected() && IsElectrodeNormal() && IsSignalNormal() && !ArtifactIsActive();
    }
    virtual bool SignalWindowFilled() const = 0; ///< true once there is enough signal to calculate values
    virtual void StartCalibration() = 0;
    /// Pauses a running calibration, for example during a phone call, or resumes it. After a pause of more than a few
    /// seconds, the calibration starts again from the beginning.
    virtual void HoldCalibration(bool on) = 0;
};

} // namespace game_host
