#pragma once

#include "games/space/fleet/SpacePlayersController.h"
#include "games/space/hud/UIPlayerView.h"

namespace games::space {

/// One view per ship. Unused views stay hidden.
class PlayersViewsContainer : public engine::Component {
public:
    std::vector<engine::Ref<UIPlayerView>> playerViews; ///< as many as there can be players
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
