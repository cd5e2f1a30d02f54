#include "ui/training/queries/FindGame.h"

#include "cloud/content/ContentDataManager.h"
#include "ui/shell/texts/Texts.h"

namespace ui::training {

const records::GameInfoEntry* FindGame(uint32_t methodId, uint32_t gameId) {
    auto* content = cloud::ContentDataManager::Instance();
    if (!content || !content->GameInfoEntries().contains(methodId))
        return nullptr;
    for (auto& game : content->GameInfoEntries()[methodId])
        if (game.gameInfo->id == gameId)
            return &game;
    return nullptr;
}

std::string GameNameOf(const records::Statistic& session) {
    auto* game = FindGame(session.methodId, session.gameId);
    return shell::GetString(game ? game->gameInfo->nameId : "unknown");
}

} // namespace ui::training
