#include "games/relax/dialogs/InfoStepsDialog.h"

#include "framework/texts/GetString.h"

namespace games::relax {

using framework::GetString;

void InfoStepsDialog::Show(const std::string& header, std::vector<std::string> pages, engine::Callback<> whenDone,
                           bool disableAcceptBtn) {
    texts = std::move(pages);
    current = 0;
    onStepsEnd = std::move(whenDone);
    if (texts.empty())
        return OnSkipClick();
    if (dialog->headerText)
        dialog->headerText->text = header;
    if (dialog->acceptButton)
        dialog->acceptButton->GetObject().SetActive(!disableAcceptBtn);
    if (dialog->declineButton)
        dialog->declineButton->GetObject().SetActive(HasNext());
    ShowPage();
}

void InfoStepsDialog::ShowPage() {
    dialog->contentText->text = texts[current];
    ShowButtonTexts();
    dialog->Show({this, &InfoStepsDialog::OnNextClick}, {this, &InfoStepsDialog::OnSkipClick});
}

void InfoStepsDialog::ShowButtonTexts() {
    if (nextBtnText)
        nextBtnText->text = GetString(HasNext() ? "btn_next" : "btn_start");
    if (!skipBtnText)
        return;
    skipBtnText->text = GetString("btn_skip_calibration");
    skipBtnText->GetObject().SetActive(HasNext());
}

/// The dialog has just named its buttons as every question does.
void InfoStepsDialog::OnStarted() {
    if (!texts.empty())
        ShowButtonTexts();
}

void InfoStepsDialog::OnNextClick() {
    if (!HasNext())
        return OnSkipClick();
    ++current;
    ShowPage();
}

void InfoStepsDialog::OnSkipClick() {
    Reset();
    const auto whenDone = std::exchange(onStepsEnd, {}); // it may show the next pages
    whenDone();
}

void InfoStepsDialog::Reset() {
    texts.clear();
    current = 0;
}

} // namespace games::relax
