#pragma once

namespace synaptasdk2 {

/// The arm that wears a body sensor: somebody lifts and lowers it, over and over. Turns are in radian.
struct Arm {
    double angle = 0; ///< above rest
    double speed = 0; ///< a second
    double acceleration = 0; ///< a second squared

    static Arm At(double seconds);
};

} // namespace synaptasdk2
