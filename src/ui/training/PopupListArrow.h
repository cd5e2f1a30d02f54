#pragma once

#include "widgets/Tweens.h"

namespace ui::training {

/// Flips the arrow of a list while the list is open, with the rotation tween on its object.
class PopupListArrow : public engine::Component {
public:
    glm::vec3 defaultRotation{0}, activatedRotation{0, 0, 180};

    void Activate() { SetActivated(true); }
    void DeActivate() { SetActivated(false); }
    void SetActivated(bool value);
    void Reset(); ///< shows the default rotation at once, without changing IsActivated()
    bool IsActivated() const { return isActivated; }

private:
    void Prepare(glm::vec3 from, glm::vec3 to);

    bool isActivated = false;

    BOOST_DESCRIBE_CLASS(PopupListArrow, (Component), (defaultRotation, activatedRotation), (), ())
};

} // namespace ui::training
