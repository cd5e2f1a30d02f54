#include "games/space/hud/PlayersViewsContainer.h"

namespace games::space {

void PlayersViewsContainer::InitPlayersViews() {
    for (auto& view : playerViews)
        view->GetObject().SetActive(false);
    const auto& players = playersController->Players();
    for (size_t i = 0; i < players.size() && i < playerViews.size(); ++i)
        playerViews[i]->Init(*players[i]->Model, SpacePlayersController::PlayerViewsColors()[i]);
}

void PlayersViewsContainer::Uninit() {
    for (auto& view : playerViews)
        view->Deinit();
}

} // namespace games::space
