#pragma once

#include "game_host/start/GameInitialization.h"

namespace game_host {

/// Prepares the selected game and loads its scene. This is the only component of the short scene between the
/// application and the game.
class GameInit : public engine::Component {
public:
    void OnStarted() override;
    void OnDestroyed() override;

private:
    void Prepare();

    std::shared_ptr<GameInitialization> initialization;

    BOOST_DESCRIBE_CLASS(GameInit, (Component), (), (), ())
};

} // namespace game_host
