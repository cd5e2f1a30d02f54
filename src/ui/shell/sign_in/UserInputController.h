#pragma once

#include "engine/scene/Object.h"
#include "framework/RuntimeAppContext.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/InputField.h"

namespace ui::shell {

/// The sign-in and sign-up form: name, e-mail and password, a button, and up to two links below it.
class UserInputController : public engine::Component {
public:
    static constexpr glm::ivec2 ACCEPT_BTN_SIZE_DEFAULT{500, 70};
    static constexpr glm::ivec2 ACCEPT_BTN_SIZE_AVENOR{450, 80};

    engine::Event<> OnAcceptPressed, OnLeftPressed, OnRightPressed;

    /// Resets the form, and fills in the e-mail address that the user entered last. The parameters are the text keys of
    /// the button and of the links below it. If `rightKey` is empty, the left link takes the whole width.
    void SetupUI(const std::string& acceptKey, const std::string& leftKey, const std::string& rightKey = "");
    void SetVisible(bool isVisible) { GetObject().SetActive(isVisible); }
    void SetNameFieldEnabled(bool isEnabled);
    void UpdateAcceptButton(bool isInteractable, const std::string& textKey);
    void ShowWaiting(); ///< disables the button until UpdateAcceptButton() is called

    const std::string& NameValue() const { return nameInput->Value(); }
    const std::string& EmailValue() const { return emailInput->Value(); }
    const std::string& PasswordValue() const { return passwordInput->Value(); }
    void SetFieldsValues(const std::string& name, const std::string& mail, const std::string& password);
    void ClearEmail() { emailInput->SetValueSilently(""); } ///< clears the field until the next SetupUI() call
    void ChangeNameFieldCharacterLimit(int limit) { nameInput->characterLimit = limit; }
    void SetPasswordShowBtnEnabled(bool isEnabled) { hidePasswordButton->SetActive(isEnabled); }

    // Other editions of the application use these functions to change the form's look. SetupUI() resets the position,
    // but not the other changes.

    void SetRootUp(int offset); ///< places the form's upper edge this far above its anchor, in layout units
    glm::ivec2 GetAcceptButtonSize() const { return {acceptTexture->Width(), acceptTexture->Height()}; }
    void SetAcceptButtonSize(glm::ivec2 size) { acceptTexture->SetSize(size.x, size.y); }
    void SetAcceptButtonSimpleTexture(std::shared_ptr<engine::Texture> texture);
    /// Sets a nine-sliced texture. The last four parameters are the widths of its borders in pixels: left, right,
    /// bottom, top.
    void SetAcceptButtonSlicedTexture(std::shared_ptr<engine::Texture> texture, int l, int r, int b, int t);

    // The Show functions display a message below a field, for example if its input is invalid. The Hide functions
    // remove this message.

    void ShowNameHint(const std::string& text) { ShowHint(nameHint, text); }
    void ShowEmailHint(const std::string& text) { ShowHint(emailHint, text); }
    void ShowPasswordHint(const std::string& text) { ShowHint(passwordHint, text); }
    void HideNameHint() { nameHint->GetObject().SetActive(false); }
    void HideEmailHint() { emailHint->GetObject().SetActive(false); }
    void HidePasswordHint() { passwordHint->GetObject().SetActive(false); }

    // Called by the scene's buttons and input fields.

    void OnAcceptClick();
    void OnLeftClick() { OnLeftPressed.Raise(); }
    void OnRightClick() { OnRightPressed.Raise(); }
    void KeepEmail() { framework::RuntimeAppContext::Instance().EnteredEmail = EmailValue(); }

private:
    /// Edge positions of the form and its links in the scene file.
    struct OriginalEdges {
        float rootTop = 0, rootBottom = 0;
        float leftLinkStart = 0, leftLinkEnd = 0, rightLinkEnd = 0;
    };
    static void ShowHint(const engine::Ref<widgets::Label>& hint, const std::string& text);
    void SetupLinks(const std::string& leftKey, const std::string& rightKey);

    engine::Ref<widgets::Widget> rootWidget;
    engine::Ref<widgets::InputField> nameInput, emailInput, passwordInput;
    engine::Ref<widgets::Label> nameHint, emailHint, passwordHint;
    engine::Ref<engine::Object> hidePasswordButton;
    engine::Ref<widgets::Button> acceptButton;
    engine::Ref<widgets::Image> acceptTexture;
    engine::Ref<widgets::Label> acceptLabel, leftLink, rightLink;

    std::optional<OriginalEdges> originalEdges;

    BOOST_DESCRIBE_CLASS(UserInputController, (Component),
                         (OnAcceptPressed, OnLeftPressed, OnRightPressed, OnAcceptClick, OnLeftClick, OnRightClick,
                          KeepEmail),
                         (),
                         (rootWidget, nameInput, emailInput, passwordInput, nameHint, emailHint, passwordHint,
                          hidePasswordButton, acceptButton, acceptTexture, acceptLabel, leftLink, rightLink))
};

} // namespace ui::shell
