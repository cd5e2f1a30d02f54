#pragma once

#include "records/EDifficultyLevel.h"
#include "ui/training/game_start/PopupListArrow.h"
#include "widgets/Label.h"
#include "widgets/PopupList.h"

namespace ui::training {

/// Lets the user choose the difficulty of games. The choice is stored on this computer, for all users.
class GameDifficultyLevelSelectorView : public engine::Component {
public:
    static constexpr const char* POPUP_LABEL_KEY = "title_difficulty_level_selector";
    static constexpr const char* POPUP_ITEM_NAME_KEY_FORMAT = "name_difficulty_level_item_{0}";

    void Init(std::vector<records::EDifficultyLevel> availableLevels) { levels = std::move(availableLevels); }
    void Show(); ///< shows the selector, or hides it if there are no levels to choose from
    void Hide();

    void OnSelectorChange();
    void OnSelectorArrowChange() { SelectorPopupArrow->SetActivated(SelectorPopup->GetIsOpen()); }

private:
    // Set in the scene file.

    engine::Ref<engine::Object> SelectorWidget;
    engine::Ref<widgets::Label> SelectorPopupLabel;
    engine::Ref<widgets::PopupList> SelectorPopup;
    engine::Ref<PopupListArrow> SelectorPopupArrow;

    std::vector<records::EDifficultyLevel> levels;

    BOOST_DESCRIBE_CLASS(GameDifficultyLevelSelectorView, (Component), (OnSelectorChange, OnSelectorArrowChange), (),
                         (SelectorWidget, SelectorPopupLabel, SelectorPopup, SelectorPopupArrow))
};

} // namespace ui::training
