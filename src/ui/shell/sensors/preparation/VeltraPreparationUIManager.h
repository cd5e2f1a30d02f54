#pragma once

#include "ui/shell/sensors/preparation/DevicePreparationViewBase.h"
#include "widgets/Tweens.h"

namespace ui::shell {

/// A head: first seen from the side, with the places that the electrodes belong to, then from above, with a mark for
/// each that answers at once. The ring around it closes while the contact holds.
class VeltraPreparationUIManager : public DevicePreparationViewBase {
protected:
    void OnStep(Step step) override;

private:
    engine::Ref<engine::Object> PreparingHeadObject;
    engine::Ref<widgets::Widget> HeadObject;
    engine::Ref<widgets::TweenFill> steadyRing; ///< takes as long as the contact has to hold

    BOOST_DESCRIBE_CLASS(VeltraPreparationUIManager, (DevicePreparationViewBase), (), (),
                         (PreparingHeadObject, HeadObject, steadyRing))
};

} // namespace ui::shell
