#include "ui/training/SelectedGame.h"

#include "cloud/content/ContentDataManager.h"
#include "framework/RuntimeAppContext.h"

namespace ui::training {

std::optional<SelectedGame> SelectedGame::Find() {
    auto* content = cloud::ContentDataManager::Instance();
    auto method = content ? content->GetSelectedMethodology() : nullptr;
    if (!method || !content->GameInfoEntries().contains(method->id))
        return {};
    for (auto& game : content->GameInfoEntries()[method->id])
        if (game.gameInfo->id == framework::RuntimeAppContext::Instance().SelectedGameInfoId)
            return SelectedGame{method, game};
    return {};
}

} // namespace ui::training
