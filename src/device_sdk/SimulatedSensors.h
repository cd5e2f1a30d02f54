#pragma once

#include <string>

namespace device_sdk {

/// Steers the sensors of the simulation, when that is the sensor library in use: with any other one, all of this
/// answers no.
class SimulatedSensors {
public:
    /// One line of words and numbers, such as "relax 0.7" or "contact O1 0"; synaptasdk2_control.h lists them all.
    static bool Steer(const std::string& line);
    /// What the simulated user does right now; not a number for an unknown name.
    static double Read(const std::string& name);
    /// Lets them live in the application's time, so that they keep pace with a fast clock. To be called before the
    /// first scanner is made.
    static bool FollowClock();
};

} // namespace device_sdk
