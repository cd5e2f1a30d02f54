#pragma once

#include "widgets/Button.h"
#include "widgets/Label.h"
#include "widgets/Toggle.h"

namespace games::relax {

/// The picture game's only dialog. Shows the settings, the level selection, or a question. Hides the parts that aren't
/// needed, and adapts its height.
class ImageGameSettingsDialog : public engine::Component {
public:
    struct Answer {
        widgets::LocalizedText text; ///< text of the button; if empty, the button keeps its text
        engine::Callback<> action; ///< called when the button is clicked; if empty, the button is hidden
    };

    engine::Ref<widgets::Label> HeaderText, ContentText;
    engine::Ref<engine::Object> musicPanel, levelPanel;
    engine::Ref<widgets::Toggle> MusicToggle;
    std::vector<engine::Ref<widgets::Toggle>> toggles; ///< one toggle per level
    std::vector<engine::Ref<widgets::Label>> togglesLabels;
    engine::Ref<widgets::Button> closeButton, acceptButton, declineButton;
    engine::Ref<widgets::Label> acceptBtnText, declineBtnText;

    int SelectedLevelI() const { return selectedLevelI; }
    bool IsShown() const { return GetObject().IsActiveInHierarchy(); }

    void ShowSettings(const widgets::LocalizedText& header, bool showToggleOnly, engine::Callback<> onClose);
    void ShowSetLevel(const widgets::LocalizedText& header, Answer accept, Answer decline,
                      const widgets::LocalizedText& content = {});
    void ShowText(const widgets::LocalizedText& header, const widgets::LocalizedText& content, Answer accept,
                  Answer decline, bool highlightDecline = false);
    void Hide();
    void Dismiss() { onCloseClick ? Close() : Decline(); }
    void SetAutoHide(bool value) { autoHide = value; }
    void SetLevelsNames(const std::vector<widgets::LocalizedText>& names);
    void SelectLevelWithoutNotify(int index);

    void OnCreated() override;

private:
    void Init(const widgets::LocalizedText& header, const widgets::LocalizedText& content, Answer accept,
              Answer decline, engine::Callback<> onClose);
    void Show(bool content, bool music, bool levels);
    void SetDeclineHighlighted(bool value);
    static void UpdateAnswerButton(widgets::Button* button, widgets::Label* label, const Answer& answer);
    void Accept();
    void Decline();
    void Close();
    void OnToggleSelect();

    bool autoHide = true; ///< if true, a click on any button hides the dialog
    bool isDeclineHighlighted = false; ///< if true, the accept and decline buttons are swapped
    engine::Callback<> onAccept, onDecline, onCloseClick;
    int selectedLevelI = 0;
    int startSelectedLevelI = 0; ///< level that was selected when the dialog was opened

    BOOST_DESCRIBE_CLASS(ImageGameSettingsDialog, (Component),
                         (HeaderText, ContentText, musicPanel, levelPanel, MusicToggle, toggles, togglesLabels,
                          closeButton, acceptButton, declineButton, acceptBtnText, declineBtnText),
                         (), ())
};

} // namespace games::relax
