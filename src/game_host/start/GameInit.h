#pragma once

#include "game_host/start/GameInitialization.h"

namespace game_host {

/// The only thing in the scene that comes between the application and a game: prepares the selected game.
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
