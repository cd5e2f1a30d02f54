#pragma once

#include <string>

namespace device_sdk {

/// Controls the simulated sensors. If the sensor library in use isn't the simulation, all functions fail.
class SimulatedSensors {
public:
    /// Runs a command such as "relax 0.7" or "contact O1 0". synaptasdk2_control.h lists them all.
    static bool Steer(const std::string& line);
    /// Returns a current value of the simulated user, or NaN for an unknown name.
    static double Read(const std::string& name);
    /// Makes the simulation use the application's clock, so that it keeps up with a fast one. Call before creating the
    /// first scanner.
    static bool FollowClock();
};

} // namespace device_sdk
