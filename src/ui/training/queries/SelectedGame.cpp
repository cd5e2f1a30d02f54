#include "ui/training/queries/SelectedGame.h"

#include "cloud/content/ContentDataManager.h"
#include "framework/RuntimeAppContext.h"
#include "ui/training/queries/FindGame.h"

namespace ui::training {

std::optional<SelectedGame> SelectedGame::Find() {
    auto* content = cloud::ContentDataManager::Instance();
    auto method = content ? content->GetSelectedMethodology() : nullptr;
    if (!method)
        return {};
    auto* game = FindGame(method->id, framework::RuntimeAppContext::Instance().SelectedGameInfoId);
    return game ? std::optional(SelectedGame{method, *game}) : std::nullopt;
}

} // namespace ui::training
