#pragma once

#include "widgets/Tweens.h"

namespace ui::training {

/// Rotates the arrow of a drop-down list when the list opens, and back when it closes. Requires a TweenRotation on the
/// same object.
class PopupListArrow : public engine::Component {
public:
    glm::vec3 defaultRotation{0}, activatedRotation{0, 0, 180};

    void Activate() { SetActivated(true); }
    void DeActivate() { SetActivated(false); }
    void SetActivated(bool value);
    void Reset(); ///< returns to the default rotation without animation; IsActivated() doesn't change
    bool IsActivated() const { return isActivated; }

private:
    void Prepare(glm::vec3 from, glm::vec3 to);

    bool isActivated = false;

    BOOST_DESCRIBE_CLASS(PopupListArrow, (Component), (defaultRotation, activatedRotation), (), ())
};

} // namespace ui::training
