#pragma once

namespace synaptasdk2 {

/// Simulates an arm with a body sensor, which the user lifts and lowers repeatedly.
struct Arm {
    double angle = 0; ///< radians above the resting position
    double speed = 0; ///< radians per second
    double acceleration = 0; ///< radians per second squared

    static Arm At(double seconds);
};

} // namespace synaptasdk2
