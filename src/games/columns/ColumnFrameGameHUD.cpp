#include "games/columns/ColumnFrameGameHUD.h"

#include "engine/scene/World.h"

namespace games::columns {

PlayerView& ColumnFrameGameHUD::CreatePlayerView(int id) {
    auto& copy = engine::World::Get().Instantiate(*playerViewTemplate, playerViewsContainer);
    copy.SetName("PlayerView " + std::to_string(id));
    auto& view = *copy.Get<PlayerView>();
    playerViews.push_back(&view);
    UpdatePlayerViewsPosition();
    return view;
}

void ColumnFrameGameHUD::UpdatePlayerViewsPosition() {
    for (size_t i = 0; i < playerViews.size(); ++i)
        playerViews[i]->SetViewAnchors(playerViewsOrientation, (float(i) + 0.5f) / float(playerViews.size()));
}

} // namespace games::columns
