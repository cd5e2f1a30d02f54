#pragma once

#include <boost/describe.hpp>

/// Sensor states that are reported to listeners.
namespace records {

enum class EDeviceConnectionState { DEVICE_LOST = 0, DEVICE_CONNECTED = 1 };
BOOST_DESCRIBE_ENUM(EDeviceConnectionState, DEVICE_LOST, DEVICE_CONNECTED)

enum class EDevicePowerState { DEVICE_POWER_NORMAL = 0, DEVICE_LOW_POWER = 1, DEVICE_CRITICALLY_POWER = 2 };
BOOST_DESCRIBE_ENUM(EDevicePowerState, DEVICE_POWER_NORMAL, DEVICE_LOW_POWER, DEVICE_CRITICALLY_POWER)

enum class EDeviceElectrodeState { ELECTRODE_LOST = 0, ELECTRODE_NORMAL = 1, UNKNOWN = 2 };
BOOST_DESCRIBE_ENUM(EDeviceElectrodeState, ELECTRODE_LOST, ELECTRODE_NORMAL, UNKNOWN)

enum class ESignalState { SIGNAL_QUALITY_POOR = 0, SIGNAL_QUALITY_NORMAL = 1 };
BOOST_DESCRIBE_ENUM(ESignalState, SIGNAL_QUALITY_POOR, SIGNAL_QUALITY_NORMAL)

enum class EDeviceCalibrationState { NO_STARTED = 0, REQUIRED = 1, RUNNING = 2, READY = 3 };
BOOST_DESCRIBE_ENUM(EDeviceCalibrationState, NO_STARTED, REQUIRED, RUNNING, READY)

enum class ECalibrationStatus { WAIT_DATA = 0, OUT_OF_TIME = 1, CALIBRATION = 2 };
BOOST_DESCRIBE_ENUM(ECalibrationStatus, WAIT_DATA, OUT_OF_TIME, CALIBRATION)

} // namespace records
