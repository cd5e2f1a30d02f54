#pragma once

#include "widgets/Palette.h"
#include "widgets/Toggle.h"

namespace ui::training {

/// A switch that has the accent colour while it is on.
class MovingToggle : public engine::Component {
public:
    engine::Ref<widgets::Toggle> toggle;
    engine::Ref<widgets::Widget> backgroundOn, foregroundOn;

    /// Applies the accent colour. Keeps the alpha values, because `toggle` uses them to fade the colour in and out.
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
