#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"
#include "widgets/InputField.h"

namespace ui::shell {

/// The eye beside a password: shows what is typed, and hides it again. With the form it closes: the next one to type
/// here may be somebody else.
class PwdHide : public engine::Component {
public:
    engine::Ref<widgets::InputField> input;
    engine::Ref<widgets::Image> eye;
    widgets::SpriteRef onSprite, offSprite; ///< while it can be read, and while it can't

    void OnHideClick() { Show(input->inputType == widgets::InputType::Password); }
    void OnEnabled() override { Show(false); }

private:
    void Show(bool isReadable) {
        input->inputType = isReadable ? widgets::InputType::Standard : widgets::InputType::Password;
        eye->SetSprite(isReadable ? onSprite : offSprite);
        input->UpdateLabel();
    }

    BOOST_DESCRIBE_CLASS(PwdHide, (Component), (input, eye, onSprite, offSprite, OnHideClick), (), ())
};

} // namespace ui::shell
