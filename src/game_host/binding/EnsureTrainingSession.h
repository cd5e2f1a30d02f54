#pragma once

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game_host/binding/DeveloperGameMenu.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

/// Lets developers start a game's scene directly. If no training session is running, loads the scene "Games", where
/// DeveloperGameMenu starts one and then loads the original scene again.
class EnsureTrainingSession : public engine::Component {
public:
    void OnStarted() override {
        if (GameInstanceUtil::Game())
            return;
        DeveloperGameMenu::SceneToStart = GetObject().GetScene().Name();
        engine::World::Get().LoadAsync("Games");
    }

private:
    BOOST_DESCRIBE_CLASS(EnsureTrainingSession, (Component), (), (), ())
};

} // namespace game_host
