#include "ui/training/game_start/GameDifficultyLevelSelectorView.h"

#include "cloud/PersistentDataManager.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Format.h"
#include "engine/core/Text.h"
#include "ui/shell/texts/Texts.h"

namespace ui::training {

using records::EDifficultyLevel;

static std::string NameOf(EDifficultyLevel level) {
    const std::string key = engine::Format(GameDifficultyLevelSelectorView::POPUP_ITEM_NAME_KEY_FORMAT,
                                           engine::ToLower(engine::EnumName(level)));
    return " " + shell::GetString(key) + " ";
}

static records::AppContextPersistentData* SavedChoices() {
    auto* manager = cloud::PersistentDataManager::Instance();
    return manager ? manager->AppContextData() : nullptr;
}

void GameDifficultyLevelSelectorView::Show() {
    if (levels.empty())
        return Hide();
    SelectorPopup->Clear();
    for (auto level : levels)
        SelectorPopup->AddItem(NameOf(level));
    auto* saved = SavedChoices();
    auto chosen = std::ranges::find(levels, saved ? saved->SelectedGameDifficultyLevel() : EDifficultyLevel::MEDIUM);
    SelectorPopup->SetValueSilently(NameOf(chosen == levels.end() ? levels.front() : *chosen));
    SelectorPopupLabel->text = SelectorPopup->Value();
    SelectorPopupArrow->Reset();
    SelectorWidget->SetActive(true);
}

void GameDifficultyLevelSelectorView::Hide() {
    SelectorPopupArrow->Reset();
    SelectorWidget->SetActive(false);
}

void GameDifficultyLevelSelectorView::OnSelectorChange() {
    auto chosen = std::ranges::find(SelectorPopup->items, SelectorPopup->Value());
    if (chosen == SelectorPopup->items.end())
        return;
    SelectorPopupLabel->text = *chosen;
    if (auto* saved = SavedChoices())
        engine::RunGuarded("[GameDifficultyLevelSelectorView] The difficulty can't be saved", [&] {
            saved->SetSelectedGameDifficultyLevel(levels[size_t(chosen - SelectorPopup->items.begin())]);
        });
}

} // namespace ui::training
