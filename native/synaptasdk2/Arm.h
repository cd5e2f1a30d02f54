#pragma once

namespace synaptasdk2 {

/// Simulates the arm on which the user wears a body sensor. The user lifts and lowers the arm every four seconds.
struct Arm {
    double angle = 0; ///< radians above the resting position
    double speed = 0; ///< radians per second
    double acceleration = 0; ///< radians per second squared

    static Arm At(double seconds);
};

} // namespace synaptasdk2
