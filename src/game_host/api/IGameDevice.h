#pragma once

#include "game_host/api/UpdatableGameDeviceStatus.h"
#include "records/DeviceStates.h"
#include "records/EGameDeviceType.h"
#include "records/Frame.h"

namespace game_host {

/// One player's sensor. The player's value is a number from 0 to 100 that is calculated from the sensor's signal.
/// This value must reach the target frame, a range that changes during the game.
class IGameDevice {
public:
    virtual ~IGameDevice() = default;

    virtual int ReadValue() const = 0; ///< the player's value, 0..100
    virtual float ReadValueF() const = 0; ///< the player's value, 0..1
    virtual float ReadUnclampedValue() const = 0;
    /// Returns whether the player's value is in, near or far from the target frame.
    virtual records::EFrameZoneType ReadColorGroup() const = 0;
    virtual records::Frame ReadCurrentFrame() const = 0;
    /// Returns the range that the player's value must reach at this game time, which may be in the future.
    virtual records::Frame ReadFrame(double forTimeSec) const = 0;
    int ReadBottom(double forTimeSec) const { return ReadFrame(forTimeSec).bottom; }
    int ReadTop(double forTimeSec) const { return ReadFrame(forTimeSec).top; }
    /// Returns a default target frame (the range that the player's value must reach) to show during calibration.
    virtual records::Frame ReadFrameCalibration() const = 0;

    UpdatableGameDeviceStatus UpdatableStatus; ///< copy of the device's latest values, updated during the game

    virtual int Id() const = 0; ///< the player's number, from 0
    virtual records::EGameDeviceType Type() const = 0; ///< product line of the player's sensor
    virtual records::EDeviceConnectionState ConnectionState() const = 0;
    virtual records::EDeviceElectrodeState ElectrodeState() const = 0;
    virtual int BatteryValue() const = 0; ///< percent
    virtual records::EDevicePowerState DevicePowerState() const = 0;
    virtual records::ESignalState SignalState() const = 0;
    /// Returns the latest result of the signal processing. The player's value is computed from these results.
    virtual double LastRawSignal() const = 0;
    virtual records::EDeviceCalibrationState CalibrationState() const = 0;
    virtual int CalibrationProgress() const = 0; ///< percent
    virtual bool NeedRecalibration() const = 0;
    virtual bool IsConnected() const = 0;
    virtual bool IsElectrodeNormal() const = 0;
    bool IsSignalNormal() const { return SignalState() == records::ESignalState::SIGNAL_QUALITY_NORMAL; }
    virtual bool ArtifactIsActive() const = 0;
    /// Returns false if the sensor has a problem that stops the game: a lost connection, a loose electrode, a weak
    /// signal or an artifact.
    bool IsSensorFine() const {
        return IsConnected() && IsElectrodeNormal() && IsSignalNormal() && !ArtifactIsActive();
    }
    /// Returns true once enough signal has been received to calculate the player's value.
    virtual bool SignalWindowFilled() const = 0;
    virtual void StartCalibration() = 0;
    /// After a pause, an interrupted calibration starts again from the beginning.
    virtual void SetCalibrationPaused(bool on) = 0;
};

} // namespace game_host
