#pragma once

#include "game_host/hud/ADDialog.h"

namespace games::relax {

/// Shows pages of text in a dialog, then calls a callback. Add this component to the dialog's object, after the dialog
/// component.
class InfoStepsDialog : public engine::Component {
public:
    engine::Ref<game_host::ADDialog> dialog;
    engine::Ref<widgets::Label> nextBtnText; ///< label of the dialog's accept button, which shows the next page
    engine::Ref<widgets::Label> skipBtnText; ///< label of the dialog's decline button, which skips all other pages

    /// Shows the first page. Calls whenDone after the last page, when the user skips the remaining pages, or at once if
    /// there are no pages. If disableAcceptBtn is true, hides the button that shows the next page.
    void Show(const widgets::LocalizedText& header, std::vector<widgets::LocalizedText> pages,
              engine::Callback<> whenDone, bool disableAcceptBtn);
    void Hide() { dialog->Hide(); }
    void Reset();
    bool HasNextPage() const { return current + 1 < texts.size(); }

    void OnNextClick();
    void OnSkipClick();
    void OnStarted() override;

private:
    void ShowPage();
    void ShowButtonTexts();

    std::vector<widgets::LocalizedText> texts;
    size_t current = 0;
    engine::Callback<> onStepsEnd;

    BOOST_DESCRIBE_CLASS(InfoStepsDialog, (Component), (dialog, nextBtnText, skipBtnText), (), ())
};

} // namespace games::relax
