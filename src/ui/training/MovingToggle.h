#pragma once

#include "widgets/Palette.h"
#include "widgets/Toggle.h"

namespace ui::training {

/// A switch that is drawn in the headband's colour while it is on.
class MovingToggle : public engine::Component {
public:
    engine::Ref<widgets::Toggle> toggle;
    engine::Ref<widgets::Widget> backgroundOn, foregroundOn;

    /// Sets the colours but not their alpha values, which the toggle controls.
    void SetDeviceColor() {
        for (auto* lit : {backgroundOn.Get(), foregroundOn.Get()}) {
            const float alpha = lit->color.a;
            lit->color = widgets::Palette::ColorVeltra;
            lit->color.a = alpha;
        }
    }

private:
    BOOST_DESCRIBE_CLASS(MovingToggle, (Component), (toggle, backgroundOn, foregroundOn), (), ())
};

} // namespace ui::training
