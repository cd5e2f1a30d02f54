#pragma once

namespace records {

/// The target frame: the range that the player's value must reach, on a scale of 0 to 100.
struct Frame {
    int bottom = 0;
    int top = 100;

    float Middle() const { return float(bottom + top) / 2; }
    bool Contains(int value) const { return bottom <= value && value <= top; }

    bool operator==(const Frame&) const = default;
};

} // namespace records
