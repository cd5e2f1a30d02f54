#pragma once

#include "games/space/fleet/SpacePlayersController.h"
#include "games/space/hud/UIPlayerView.h"

namespace games::space {

/// Shows one view for each player's ship. Unused views stay hidden.
class PlayersViewsContainer : public engine::Component {
public:
    std::vector<engine::Ref<UIPlayerView>> playerViews; ///< one for each possible player
    engine::Ref<SpacePlayersController> playersController;

    void Init() { InitPlayersViews(); }
    void InitPlayersViews();
    void Uninit();
    void Show() { GetObject().SetActive(true); }
    void Close() { GetObject().SetActive(false); }

private:
    BOOST_DESCRIBE_CLASS(PlayersViewsContainer, (Component), (playerViews, playersController), (), ())
};

} // namespace games::space
