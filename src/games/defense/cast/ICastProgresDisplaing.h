#pragma once

namespace games::defense {

class ICastProgresDisplaing {
public:
    virtual ~ICastProgresDisplaing() = default;
    virtual float Progress() const = 0; ///< 0..1
    virtual void UpdateData(float progress) = 0; ///< above 1 when it has been full for a while
};

} // namespace games::defense
