#include "games/columns/PlayersManager.h"

#include "game_host/session/GameInstanceUtil.h"

namespace games::columns {

void PlayersManager::Init() {
    auto& gameHUD = dynamic_cast<ColumnFrameGameHUD&>(*EntryPoint().gameHUD);
    auto& game = *game_host::GameInstanceUtil::Game();
    for (int id = 0; id < game.DevicesCount(); ++id)
        players.emplace_back().Init(gameHUD.CreatePlayerView(id), *game.GetDeviceFor(id));
}

void PlayersManager::OnFrame(float) {
    if (!IsInitialized() || !EntryPoint().IsDeviceUsed())
        return;
    for (auto& player : players)
        player.UpdateData();
}

} // namespace games::columns
