#include "ui/training/game_start/PopupListArrow.h"

namespace ui::training {

void PopupListArrow::SetActivated(bool value) {
    isActivated = value;
    if (value)
        Prepare(defaultRotation, activatedRotation);
    else
        Prepare(activatedRotation, defaultRotation);
    Get<widgets::TweenRotation>()->PlayForward();
}

void PopupListArrow::Reset() {
    Prepare(defaultRotation, activatedRotation);
    Get<widgets::TweenRotation>()->SetEnabled(false);
}

void PopupListArrow::Prepare(glm::vec3 from, glm::vec3 to) {
    auto& tween = *Get<widgets::TweenRotation>();
    tween.from = from;
    tween.to = to;
    tween.ResetToBeginning();
}

} // namespace ui::training
