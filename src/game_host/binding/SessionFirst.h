#pragma once

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game_host/binding/GameList.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

/// Lets developers start a game's scene directly. If no training session is running, loads the scene "Games", where
/// GameList starts one and then loads the original scene again.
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
