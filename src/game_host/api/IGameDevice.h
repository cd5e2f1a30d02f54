#pragma once

#include "game_host/api/UpdatableGameDeviceStatus.h"
#include "records/DeviceStates.h"
#include "records/EGameDeviceType.h"
#include "records/Frame.h"

namespace game_host {

/// One player's sensor: how it stands, and the trained value. Value and frame lie on the scale of 0 to 100.
class IGameDevice {
public:
    virtual ~IGameDevice() = default;

    virtual int ReadValue() const = 0; ///< 0..100
    virtual float ReadValueF() const = 0; ///< the same as 0..1
    virtual float ReadUnclampedValue() const = 0;
    virtual records::EFrameZoneType ReadColorGroup() const = 0; ///< where the value lies now
    virtual records::Frame ReadCurrentFrame() const = 0;
    virtual records::Frame ReadFrame(double forTimeSec) const = 0; ///< at a game time, also one to come
    int ReadBottom(double forTimeSec) const { return ReadFrame(forTimeSec).bottom; }
    int ReadTop(double forTimeSec) const { return ReadFrame(forTimeSec).top; }
    virtual records::Frame ReadFrameCalibration() const = 0; ///< the one to show while the value is being calibrated

    UpdatableGameDeviceStatus UpdatableStatus; ///< what the game clock read last

    virtual int Id() const = 0; ///< the player's number
    virtual records::EGameDeviceType Type() const = 0; ///< the line that the user chose
    virtual records::EDeviceConnectionState ConnectionState() const = 0;
    virtual records::EDeviceElectrodeState ElectrodeState() const = 0;
    virtual int BatteryValue() const = 0; ///< percent
    virtual records::EDevicePowerState DevicePowerState() const = 0;
    virtual records::ESignalState SignalState() const = 0;
    virtual double LastRawSignal() const = 0; ///< the last value of the signal's mathematics
    virtual records::EDeviceCalibrationState CalibrationState() const = 0;
    virtual int CalibrationProgress() const = 0; ///< 0..100
    virtual bool NeedRecalibration() const = 0;
    virtual bool IsConnected() const = 0;
    virtual bool IsElectrodeNormal() const = 0;
    bool IsSignalNormal() const { return SignalState() == records::ESignalState::SIGNAL_QUALITY_NORMAL; }
    virtual bool ArtifactIsActive() const = 0;
    virtual bool SignalWindowFilled() const = 0; ///< enough signal has come for values
    virtual void StartCalibration() = 0; ///< of the trained value
    /// While the person attends to something else, such as a call. After more than a breath it begins anew.
    virtual void HoldCalibration(bool on) = 0;
};

} // namespace game_host
