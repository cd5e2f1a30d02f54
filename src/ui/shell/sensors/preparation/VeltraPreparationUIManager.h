#pragma once

#include "ui/shell/sensors/preparation/DevicePreparationViewBase.h"
#include "widgets/Tweens.h"

namespace ui::shell {

/// Shows a head: first from the side with the positions of the electrodes, then from above with the contact of each
/// electrode. A ring around the head fills while the contact lasts.
class VeltraPreparationUIManager : public DevicePreparationViewBase {
protected:
    void OnStep(Step step) override;

private:
    engine::Ref<engine::Object> PreparingHeadObject;
    engine::Ref<widgets::Widget> HeadObject;
    engine::Ref<widgets::TweenFill> steadyRing; ///< its duration must equal waitBeforeElectrodesSetDone

    BOOST_DESCRIBE_CLASS(VeltraPreparationUIManager, (DevicePreparationViewBase), (), (),
                         (PreparingHeadObject, HeadObject, steadyRing))
};

} // namespace ui::shell
