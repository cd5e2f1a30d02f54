#pragma once

#include "ui/shell/sensors/preparation/DevicePreparationViewBase.h"
#include "widgets/Tweens.h"

namespace ui::shell {

/// Shows a head: first from the side, with the electrode positions, then from above, with the contact state of each
/// electrode. A ring around the head fills while enough electrodes have contact.
class VeltraPreparationUIManager : public DevicePreparationViewBase {
protected:
    void OnStepChanged(Step step) override;

private:
    engine::Ref<engine::Object> PreparingHeadObject;
    engine::Ref<widgets::Widget> HeadObject;
    /// Fills while enough electrodes have contact. Filling must take waitBeforeElectrodesSetDone seconds.
    engine::Ref<widgets::TweenFill> contactProgressRing;

    BOOST_DESCRIBE_CLASS(VeltraPreparationUIManager, (DevicePreparationViewBase), (), (),
                         (PreparingHeadObject, HeadObject, contactProgressRing))
};

} // namespace ui::shell
