#include "ui/shell/sign_in/UserInputController.h"

#include "ui/shell/texts/WaitText.h"
#include "widgets/Table.h"

#include <cmath>

namespace ui::shell {

/// Free space on each side of the link if a form has only one, as a fraction of the accept button's width.
static constexpr float singleLinkInset = 0.05f;

void UserInputController::SetupUI(const std::string& acceptKey, const std::string& leftKey,
                                  const std::string& rightKey) {
    if (!originalEdges)
        originalEdges = {rootWidget->top.absolute, rootWidget->bottom.absolute, leftLink->left.absolute,
                         leftLink->right.absolute, rightLink->right.absolute};
    rootWidget->top.absolute = originalEdges->rootTop;
    rootWidget->bottom.absolute = originalEdges->rootBottom;
    UpdateAcceptButton(true, acceptKey);
    nameInput->characterLimit = 0;
    nameInput->SetValueSilently("");
    emailInput->SetValueSilently(framework::RuntimeAppContext::Instance().EnteredEmail);
    passwordInput->SetValueSilently("");
    HideNameHint();
    HideEmailHint();
    HidePasswordHint();
    SetupLinks(leftKey, rightKey);
}

void UserInputController::SetupLinks(const std::string& leftKey, const std::string& rightKey) {
    const bool isAlone = rightKey.empty();
    const float inset = isAlone ? std::floor(float(acceptTexture->Width()) * singleLinkInset) : 0;
    leftLink->left.absolute = originalEdges->leftLinkStart + inset;
    leftLink->right.absolute = isAlone ? originalEdges->rightLinkEnd - inset : originalEdges->leftLinkEnd;
    leftLink->alignment = isAlone ? widgets::Alignment::Center : widgets::Alignment::Left;
    leftLink->SetTextKey(leftKey);
    rightLink->SetTextKey(rightKey);
    leftLink->GetObject().SetActive(!leftKey.empty() || !rightKey.empty());
    rightLink->GetObject().SetActive(!rightKey.empty());
}

void UserInputController::SetNameFieldEnabled(bool isEnabled) {
    nameInput->GetObject().SetActive(isEnabled);
    HideNameHint();
    Get<widgets::Table>()->Reposition();
}

void UserInputController::UpdateAcceptButton(bool isInteractable, const std::string& textKey) {
    acceptButton->SetEnabled(isInteractable);
    acceptLabel->SetTextKey(textKey);
}

void UserInputController::ShowWaiting() {
    acceptButton->SetEnabled(false);
    acceptLabel->SetText(&WaitText);
}

void UserInputController::SetFieldsValues(const std::string& name, const std::string& mail,
                                          const std::string& password) {
    nameInput->SetValueSilently(name);
    emailInput->SetValueSilently(mail);
    passwordInput->SetValueSilently(password);
    KeepEmail();
}

void UserInputController::ShowHint(const engine::Ref<widgets::Label>& hint, const std::string& text) {
    hint->text = text;
    hint->GetObject().SetActive(true);
}

/// Raises OnAcceptPressed. Stores the e-mail address first, so that the user needn't type it again if the password is
/// wrong.
void UserInputController::OnAcceptClick() {
    if (!acceptButton->IsActiveAndEnabled())
        return;
    KeepEmail();
    OnAcceptPressed.Raise();
}

void UserInputController::SetRootUp(int offset) {
    const int height = rootWidget->Height();
    rootWidget->top.absolute = float(offset);
    rootWidget->bottom.absolute = float(offset - height);
}

void UserInputController::SetAcceptButtonSimpleTexture(std::shared_ptr<engine::Texture> texture) {
    acceptTexture->SetTexture(std::move(texture));
    acceptTexture->type = widgets::SpriteType::Simple;
}

void UserInputController::SetAcceptButtonSlicedTexture(std::shared_ptr<engine::Texture> texture, int l, int r, int b,
                                                       int t) {
    acceptTexture->SetTexture(std::move(texture));
    acceptTexture->type = widgets::SpriteType::Sliced;
    acceptTexture->border = {l, b, r, t};
}

} // namespace ui::shell
