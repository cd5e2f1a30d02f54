#pragma once

#include "devices/DeviceStates.h"
#include "widgets/Image.h"

namespace ui::shell {

enum class EResistanceSource { O1 = 0, O2 = 1, T3 = 2, T4 = 3 };
BOOST_DESCRIBE_ENUM(EResistanceSource, O1, O2, T3, T4)

/// Shows the contact state of each headband electrode on an image of a head.
class ElectrodesStateSetter : public engine::Component {
public:
    /// Sets the image at the electrode's position to show its state. When the image changes, plays its animation, if
    /// any. Ignores unknown states.
    void SetTexture(EResistanceSource channel, devices::EResistanceState electrodeState);

private:
    engine::Ref<widgets::Image> O1Texture, O2Texture, T3Texture, T4Texture;
    widgets::SpriteRef error, succsess, succsess_warning;

    BOOST_DESCRIBE_CLASS(ElectrodesStateSetter, (Component), (), (),
                         (O1Texture, O2Texture, T3Texture, T4Texture, error, succsess, succsess_warning))
};

} // namespace ui::shell
