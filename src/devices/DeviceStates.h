#pragma once

#include "records/DeviceStates.h"

#include <boost/describe.hpp>

#include <cstdint>

namespace devices {

using records::ECalibrationStatus;
using records::EDeviceCalibrationState;
using records::EDeviceConnectionState;
using records::EDeviceElectrodeState;
using records::EDevicePowerState;
using records::ESignalState;

enum class EResistanceState { Unknown = 0, Lost = 1, Normal = 2, Warning = 3 };
BOOST_DESCRIBE_ENUM(EResistanceState, Unknown, Lost, Normal, Warning)

/// The latest resistance of each electrode in ohms, or infinity if the electrode has no contact.
struct ResistanceStateData {
    double ResistO1 = 0;
    double ResistO2 = 0;
    double ResistT3 = 0;
    double ResistT4 = 0;
};

/// Calibration progress of the signal analysis.
struct CalibrationStatusData {
    float Progress = 0; ///< 0..1
    float ArtifactRate = 0;
};

/// Indices of the four electrodes in the samples of a second-generation headband.
struct Vl2EegChannelsInfo {
    int O1 = 0;
    int O2 = 0;
    int T3 = 0;
    int T4 = 0;
};

} // namespace devices
