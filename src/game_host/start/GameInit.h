#pragma once

#include "game_host/start/GameInitialization.h"

namespace game_host {

/// Prepares the selected game and loads its scene. Used in the black scene that is shown until the game's scene is
/// loaded.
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
