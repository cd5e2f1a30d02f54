#pragma once

#include <string>

namespace device_sdk {

/// Controls the simulated sensors. If the sensor library in use isn't the simulation, all functions fail.
class SimulatedSensors {
public:
    /// Runs a command such as "relax 0.7" or "contact O1 0". Returns false if it is invalid. All commands are listed in
    /// synaptasdk2_control.h.
    static bool RunCommand(const std::string& line);
    /// Returns a current value of the simulation, such as "relax", or NaN if the name is unknown.
    static double Read(const std::string& name);
    /// Makes the simulation run at the application's speed. Call before creating the first scanner. Returns false and
    /// changes nothing if a scanner or sensor already exists.
    static bool UseApplicationClock();
};

} // namespace device_sdk
