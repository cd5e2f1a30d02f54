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
    if (auto* label = button ? button->GetObject().GetBelow<widgets::Label>(true) : nullptr)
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

/// Takes a copy of the callback, because Hide() clears the original. Hides the dialog first, because the callback may
/// show it again with the next question.
void ADDialog::Answer(engine::Callback<> answer) {
    Hide();
    answer();
}

} // namespace game_host
