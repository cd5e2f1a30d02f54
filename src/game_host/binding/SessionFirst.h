#pragma once

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game_host/binding/GameList.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

/// Lets a developer start a scene by its name. Without a session, loads the scene "Games", where GameList starts a
/// session and then returns to this scene.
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
