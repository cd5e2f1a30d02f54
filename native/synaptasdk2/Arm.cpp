#include "Arm.h"

#include <cmath>
#include <numbers>

namespace synaptasdk2 {

Arm Arm::At(double seconds) {
    constexpr double every = 4, length = 1.6, height = 1;
    constexpr double turn = 2 * std::numbers::pi / length;
    double time = std::fmod(seconds, every);
    if (time < 0 || time > length)
        return {};
    return {height / 2 * (1 - std::cos(turn * time)), height / 2 * turn * std::sin(turn * time),
            height / 2 * turn * turn * std::cos(turn * time)};
}

} // namespace synaptasdk2
