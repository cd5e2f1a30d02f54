#include "games/relax/dialogs/InfoStepsDialog.h"

namespace games::relax {

void InfoStepsDialog::Show(const widgets::LocalizedText& header, std::vector<widgets::LocalizedText> pages,
                           engine::Callback<> whenDone, bool disableAcceptBtn) {
    texts = std::move(pages);
    current = 0;
    onStepsEnd = std::move(whenDone);
    if (texts.empty()) {
        Hide(); // the dialog may still show earlier texts
        return OnSkipClick();
    }
    if (dialog->headerText)
        dialog->headerText->SetText(header);
    if (dialog->acceptButton)
        dialog->acceptButton->GetObject().SetActive(!disableAcceptBtn);
    if (dialog->declineButton)
        dialog->declineButton->GetObject().SetActive(HasNextPage());
    ShowPage();
}

void InfoStepsDialog::ShowPage() {
    dialog->contentText->SetText(texts[current]);
    ShowButtonTexts();
    dialog->Show({this, &InfoStepsDialog::OnNextClick}, {this, &InfoStepsDialog::OnSkipClick});
}

void InfoStepsDialog::ShowButtonTexts() {
    if (nextBtnText)
        nextBtnText->SetTextKey(HasNextPage() ? "btn_next" : "btn_start");
    if (!skipBtnText)
        return;
    skipBtnText->SetTextKey("btn_skip_calibration");
    skipBtnText->GetObject().SetActive(HasNextPage());
}

/// Sets the button texts again, because the ADDialog component on this object replaces them when it starts.
void InfoStepsDialog::OnStarted() {
    if (!texts.empty())
        ShowButtonTexts();
}

void InfoStepsDialog::OnNextClick() {
    if (!HasNextPage())
        return OnSkipClick();
    ++current;
    ShowPage();
}

void InfoStepsDialog::OnSkipClick() {
    Reset();
    const auto whenDone = std::exchange(onStepsEnd, {}); // clear it first, because the callback may call Show() again
    whenDone();
}

void InfoStepsDialog::Reset() {
    texts.clear();
    current = 0;
}

} // namespace games::relax
