#pragma once

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game_host/binding/GameList.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

/// Lets a developers' scene be started by its name: where there is no session yet, the list of games starts one, and
/// comes back here.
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
