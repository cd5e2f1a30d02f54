#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"
#include "widgets/InputField.h"

namespace ui::shell {

/// A button that shows or hides the password in an input field. When the form opens, the password is always hidden,
/// unless `isVisibleAtFirst` is true, because a different user may be signing in.
class PwdHide : public engine::Component {
public:
    engine::Ref<widgets::InputField> input;
    engine::Ref<widgets::Image> eye;
    widgets::SpriteRef visiblePasswordSprite, hiddenPasswordSprite;
    /// True for a new password, because a typing error in it would lock the user out of the new account.
    bool isVisibleAtFirst = false;

    void OnHideClick() { Show(input->inputType == widgets::InputType::Password); }
    void OnEnabled() override { Show(isVisibleAtFirst); }

private:
    void Show(bool isReadable) {
        input->inputType = isReadable ? widgets::InputType::Standard : widgets::InputType::Password;
        eye->SetSprite(isReadable ? visiblePasswordSprite : hiddenPasswordSprite);
        input->UpdateLabel();
    }

    BOOST_DESCRIBE_CLASS(PwdHide, (Component),
                         (input, eye, visiblePasswordSprite, hiddenPasswordSprite, isVisibleAtFirst, OnHideClick), (),
                         ())
};

} // namespace ui::shell
