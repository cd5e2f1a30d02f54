#pragma once

#include "engine/scene/Component.h"
#include "game_host/core/ApplicationManager.h"

namespace game_host {

/// Initialises ApplicationManager. Needed in scenes that are opened directly, because GameInit doesn't run there.
class Initialization : public engine::Component {
public:
    void OnCreated() override { ApplicationManager::Instance().Init(); }

private:
    BOOST_DESCRIBE_CLASS(Initialization, (Component), (), (), ())
};

} // namespace game_host
