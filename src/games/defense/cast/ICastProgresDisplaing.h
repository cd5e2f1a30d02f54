#pragma once

namespace games::defense {

class ICastProgresDisplaing {
public:
    virtual ~ICastProgresDisplaing() = default;
    virtual float Progress() const = 0; ///< returns the displayed charge of the spell, 0..1
    /// Displays the charge of the spell. `progress` is 1 when the spell is fully charged, and can be greater until the
    /// spell is released.
    virtual void UpdateData(float progress) = 0;
};

} // namespace games::defense
