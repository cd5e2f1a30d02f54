#pragma once

#include "engine/scene/Component.h"
#include "game_host/core/ApplicationManager.h"

namespace game_host {

/// Gives a scene that was started by itself, without a game's preparation, the settings that games read.
class Initialization : public engine::Component {
public:
    void OnCreated() override { ApplicationManager::Instance().Init(); }

private:
    BOOST_DESCRIBE_CLASS(Initialization, (Component), (), (), ())
};

} // namespace game_host
