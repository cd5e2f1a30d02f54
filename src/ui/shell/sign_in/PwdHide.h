#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"
#include "widgets/InputField.h"

namespace ui::shell {

/// A button that shows a password and hides it again. The password is hidden whenever the form opens, because someone
/// else may type next.
class PwdHide : public engine::Component {
public:
    engine::Ref<widgets::InputField> input;
    engine::Ref<widgets::Image> eye;
    widgets::SpriteRef onSprite, offSprite; ///< while the password is visible, and while it is hidden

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
