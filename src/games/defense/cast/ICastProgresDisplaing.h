#pragma once

namespace games::defense {

class ICastProgresDisplaing {
public:
    virtual ~ICastProgresDisplaing() = default;
    virtual float Progress() const = 0; ///< returns the charge of the spell, 0..1
    virtual void UpdateData(float progress) = 0; ///< `progress` exceeds 1 while a charged spell waits for its target
};

} // namespace games::defense
