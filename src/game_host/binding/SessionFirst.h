#pragma once

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game_host/binding/GameList.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

/// Lets developers start a scene by its name, although it needs a session. If no session runs, loads the scene "Games",
/// where GameList starts one and then loads this scene again.
class SessionFirst : public engine::Component {
public:
    void OnStarted() override {
        if (GameInstanceUtil::Game())
            return;
        GameList::StartAtOnce = GetObject().GetScene().Name();
        engine::World::Get().LoadAsync("Games");
    }

private:
    BOOST_DESCRIBE_CLASS(SessionFirst, (Component), (), (), ())
};

} // namespace game_host
