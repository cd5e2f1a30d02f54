#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/settings/CarConfigData.h"

namespace games::race {

class CarGameManager;

/// Base class of the race's components. Finds the CarGameManager on the object "GameManager".
class GameBehaviour : public game_host::GameComponent {
public:
    engine::Ref<CarGameManager> GameManager;

    static const game_host::CarConfigData& Settings();

    virtual void Init() {} ///< called when the object has been created
    virtual void OnFixedUpdate(float) {} ///< called in each physics step of the game
    virtual void OnUpdate(float) {} ///< called in each rendered frame of the game

    void OnCreated() override;
    void OnFixedStep(float seconds) override;
    void OnGameTick(float seconds) override { OnUpdate(seconds); }

private:
    BOOST_DESCRIBE_CLASS(GameBehaviour, (GameComponent), (), (), ())
};

} // namespace games::race
