#pragma once

namespace synaptasdk2 {

/// Simulates the arm that wears a body sensor, which the user lifts and lowers repeatedly. Angles are in radians.
struct Arm {
    double angle = 0; ///< above the resting position
    double speed = 0; ///< per second
    double acceleration = 0; ///< per second squared

    static Arm At(double seconds);
};

} // namespace synaptasdk2
