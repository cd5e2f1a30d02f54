#include "game_host/hud/ADDialog.h"

namespace game_host {

void ADDialog::OnStarted() {
    SetButtonTextIfCan(acceptButton, "btn_continue");
    SetButtonTextIfCan(declineButton, "Quit");
    if (acceptButton)
        acceptButton->onClick.Add({this, &ADDialog::Accept});
    if (declineButton)
        declineButton->onClick.Add({this, &ADDialog::Decline});
}

void ADDialog::SetButtonTextIfCan(widgets::Button* button, const std::string& textKey) {
    if (auto* label = button ? button->GetObject().GetInSubtree<widgets::Label>(true) : nullptr)
        label->SetTextKey(textKey);
}

void ADDialog::Show(engine::Callback<> onAccept, engine::Callback<> onDecline) {
    onAcceptDelegate = std::move(onAccept);
    onDeclineDelegate = std::move(onDecline);
    GetObject().SetActive(true);
}

void ADDialog::Hide() {
    onAcceptDelegate = onDeclineDelegate = nullptr;
    GetObject().SetActive(false);
}

/// Hides the dialog, then calls the callback, which may show the dialog again with another question. The callback is
/// passed by value, because Hide() clears the original.
void ADDialog::Answer(engine::Callback<> answer) {
    Hide();
    answer();
}

} // namespace game_host
