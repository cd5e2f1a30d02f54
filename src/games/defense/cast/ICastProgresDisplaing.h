#pragma once

namespace games::defense {

class ICastProgresDisplaing {
public:
    virtual ~ICastProgresDisplaing() = default;
    virtual float Progress() const = 0; ///< 0..1
    virtual void UpdateData(float progress) = 0; ///< above 1 while a full spell waits for its target
};

} // namespace games::defense
