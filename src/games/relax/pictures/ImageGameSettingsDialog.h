#pragma once

#include "widgets/Button.h"
#include "widgets/Label.h"
#include "widgets/Toggle.h"

namespace games::relax {

/// The one panel of the picture game: settings, the choice of a level, or a question. What doesn't belong to the
/// question is hidden, and its card closes the gap.
class ImageGameSettingsDialog : public engine::Component {
public:
    struct Answer {
        widgets::LiveText text; ///< on its button; an empty one leaves what is there
        engine::Callback<> action; ///< none: no button
    };

    engine::Ref<widgets::Label> HeaderText, ContentText;
    engine::Ref<engine::Object> musicPanel, levelPanel;
    engine::Ref<widgets::Toggle> MusicToggle;
    std::vector<engine::Ref<widgets::Toggle>> toggles; ///< one a level
    std::vector<engine::Ref<widgets::Label>> togglesLabels;
    engine::Ref<widgets::Button> closeButton, acceptButton, declineButton;
    engine::Ref<widgets::Label> acceptBtnText, declineBtnText;

    int SelectedLevelI() const { return selectedLevelI; }
    bool IsShown() const { return GetObject().IsActiveInHierarchy(); }

    void ShowSettings(const widgets::LiveText& header, bool showToggleOnly, engine::Callback<> onClose);
    void ShowSetLevel(const widgets::LiveText& header, Answer accept, Answer decline,
                      const widgets::LiveText& content = {});
    void ShowText(const widgets::LiveText& header, const widgets::LiveText& content, Answer accept, Answer decline,
                  bool stressDecline = false); ///< gives declining the strong button
    void Hide();
    void Dismiss() { onCloseClick ? Close() : Decline(); }
    void SetAutoHide(bool value) { autoHide = value; }
    void SetLevelsNames(const std::vector<widgets::LiveText>& names);
    void SelectLevelWithoutNotify(int index);

    void OnCreated() override;

private:
    void Init(const widgets::LiveText& header, const widgets::LiveText& content, Answer accept, Answer decline,
              engine::Callback<> onClose);
    void Show(bool content, bool music, bool levels);
    void StressDecline(bool value);
    static void SetButton(widgets::Button* button, widgets::Label* label, const Answer& answer);
    void Accept();
    void Decline();
    void Close();
    void OnToggleSelect();

    bool autoHide = true; ///< after a button
    bool isDeclineStressed = false; ///< the two buttons have changed places
    engine::Callback<> onAccept, onDecline, onCloseClick;
    int selectedLevelI = 0;
    int startSelectedLevelI = 0; ///< when it was opened

    BOOST_DESCRIBE_CLASS(ImageGameSettingsDialog, (Component),
                         (HeaderText, ContentText, musicPanel, levelPanel, MusicToggle, toggles, togglesLabels,
                          closeButton, acceptButton, declineButton, acceptBtnText, declineBtnText),
                         (), ())
};

} // namespace games::relax
