#include "games/relax/pictures/ImageGameSettingsDialog.h"

namespace games::relax {

void ImageGameSettingsDialog::OnCreated() {
    for (auto& toggle : toggles)
        toggle->onChange.Add({this, &ImageGameSettingsDialog::OnToggleSelect});
    for (widgets::Button* button : {acceptButton.Get(), declineButton.Get()})
        if (button)
            button->onClick.Add({this, [this, button] { button == acceptButton.Get() ? Accept() : Decline(); }});
    if (closeButton)
        closeButton->onClick.Add({this, &ImageGameSettingsDialog::Close});
}

void ImageGameSettingsDialog::SetDeclineHighlighted(bool value) {
    if (std::exchange(isDeclineHighlighted, value) == value)
        return;
    std::swap(acceptButton, declineButton);
    std::swap(acceptBtnText, declineBtnText);
}

void ImageGameSettingsDialog::UpdateAnswerButton(widgets::Button* button, widgets::Label* label, const Answer& answer) {
    if (label && !answer.text.empty())
        label->SetText(answer.text);
    if (button)
        button->GetObject().SetActive(bool(answer.action));
}

void ImageGameSettingsDialog::Init(const widgets::LocalizedText& header, const widgets::LocalizedText& content,
                                   Answer accept, Answer decline, engine::Callback<> onClose) {
    if (HeaderText)
        HeaderText->SetText(header);
    if (ContentText)
        ContentText->SetText(content);
    UpdateAnswerButton(acceptButton, acceptBtnText, accept);
    UpdateAnswerButton(declineButton, declineBtnText, decline);
    if (closeButton)
        closeButton->GetObject().SetActive(bool(onClose));
    startSelectedLevelI = selectedLevelI;
    onAccept = std::move(accept.action);
    onDecline = std::move(decline.action);
    onCloseClick = std::move(onClose);
    autoHide = true;
}

void ImageGameSettingsDialog::Show(bool content, bool music, bool levels) {
    if (ContentText)
        ContentText->GetObject().SetActive(content);
    musicPanel->SetActive(music);
    levelPanel->SetActive(levels);
    GetObject().SetActive(true);
}

void ImageGameSettingsDialog::ShowSettings(const widgets::LocalizedText& header, bool showToggleOnly,
                                           engine::Callback<> onClose) {
    Init(header, "", {}, {}, std::move(onClose));
    Show(false, !showToggleOnly, true);
}

void ImageGameSettingsDialog::ShowSetLevel(const widgets::LocalizedText& header, Answer accept, Answer decline,
                                           const widgets::LocalizedText& content) {
    SetDeclineHighlighted(false);
    Init(header, content, std::move(accept), std::move(decline), {});
    Show(!content.empty(), false, true);
}

void ImageGameSettingsDialog::ShowText(const widgets::LocalizedText& header, const widgets::LocalizedText& content,
                                       Answer accept, Answer decline, bool highlightDecline) {
    SetDeclineHighlighted(highlightDecline);
    Init(header, content, std::move(accept), std::move(decline), {});
    Show(true, false, false);
}

void ImageGameSettingsDialog::Hide() {
    onAccept = onDecline = nullptr;
    GetObject().SetActive(false);
}

// Accept(), Decline() and Close() copy the callback and hide the dialog before they call it, because the callback may
// open the dialog again.

void ImageGameSettingsDialog::Accept() {
    const auto answer = onAccept;
    if (autoHide)
        Hide();
    answer();
}

void ImageGameSettingsDialog::Decline() {
    if (levelPanel->IsActive())
        SelectLevelWithoutNotify(startSelectedLevelI);
    const auto answer = onDecline;
    if (autoHide)
        Hide();
    answer();
}

void ImageGameSettingsDialog::Close() {
    const auto answer = onCloseClick;
    if (autoHide)
        Hide();
    answer();
}

void ImageGameSettingsDialog::OnToggleSelect() {
    const auto on = std::ranges::find_if(toggles, [](auto& toggle) { return toggle->Value(); });
    if (on != toggles.end())
        selectedLevelI = int(on - toggles.begin());
}

void ImageGameSettingsDialog::SetLevelsNames(const std::vector<widgets::LocalizedText>& names) {
    for (size_t i = 0; i < std::min(names.size(), togglesLabels.size()); ++i)
        togglesLabels[i]->SetText(names[i]);
}

void ImageGameSettingsDialog::SelectLevelWithoutNotify(int index) {
    selectedLevelI = startSelectedLevelI = std::min(index, int(toggles.size()) - 1);
    for (size_t i = 0; i < toggles.size(); ++i)
        toggles[i]->SetValueSilently(int(i) == selectedLevelI);
}

} // namespace games::relax
