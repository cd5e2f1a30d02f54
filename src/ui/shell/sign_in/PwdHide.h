#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"
#include "widgets/InputField.h"

namespace ui::shell {

/// The eye beside a password: shows what is typed, and hides it again.
class PwdHide : public engine::Component {
public:
    engine::Ref<widgets::InputField> input;
    engine::Ref<widgets::Image> eye;
    widgets::SpriteRef onSprite, offSprite; ///< while it can be read, and while it can't

    void OnHideClick() {
        const bool isHidden = input->inputType == widgets::InputType::Password;
        input->inputType = isHidden ? widgets::InputType::Standard : widgets::InputType::Password;
        eye->SetSprite(isHidden ? onSprite : offSprite);
        input->UpdateLabel();
    }

private:
    BOOST_DESCRIBE_CLASS(PwdHide, (Component), (input, eye, onSprite, offSprite, OnHideClick), (), ())
};

} // namespace ui::shell
