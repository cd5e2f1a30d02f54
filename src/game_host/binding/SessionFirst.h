#pragma once

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game_host/binding/GameList.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

/// Lets developers start a game's scene directly, although it needs a training session. If no session runs, this
/// component loads the scene "Games". There, GameList starts a session and then loads the original scene again.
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
