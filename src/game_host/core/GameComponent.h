#pragma once

#include "engine/scene/Component.h"
#include "game_host/api/IBFBGameProvider.h"
#include "game_host/core/PlayerModel.h"

namespace game_host {

/// Base class of components that take part in a game. They are notified when the game is entered, paused and left.
/// While the game runs, they can use the device, the game's status and the player. A component that is created during a
/// game is notified at once.
///
///     class Wind : public game_host::GameComponent {
///         void OnGameTick(float seconds) override { … Device().ReadValueF() … }
///     };
///
/// In a scene without a game, such a component does nothing.
class GameComponent : public engine::Component {
public:
    virtual void OnGameEntered() {} ///< called after the scene has initialised the game
    /// Called with true when the game is paused, and with false when it continues. Also called right after
    /// OnGameEntered(), with the current state.
    virtual void OnGamePauseChanged(bool) {}
    virtual void OnGameExiting() {}
    /// Called in each rendered frame of the game, even while the game is paused or a sensor isn't ready. In both cases,
    /// Status().IsDevicesReady() returns false.
    virtual void OnGameTick(float) {}

    void OnStarted() final;
    void OnFrame(float seconds) final;

protected:
    /// Returns true while the game runs. Check this in callbacks that may also be called outside a game.
    bool IsInGame() const { return game != nullptr; }
    static IBFBGameProvider& Game();
    static IGameStatus& Status() { return Game().Status(); }
    static IGameDevice& Device() { return *Game().GetDeviceFor(0); }
    static IGameManagers& Managers() { return Game().Managers(); }
    static PlayerModel& Player();

    // GainPoints() and LosePoints() change the player's points and the progress of achievements. They return false and
    // do nothing unless all devices are ready.

    bool GainPoints(int points); ///< adds the points; call this after a success
    bool LosePoints(int points); ///< subtracts the points; call this after a failure

private:
    void Enter();
    void Leave();
    void NotifyPause(bool isPaused);

    engine::Ref<IBFBGameProvider> game; ///< null outside a game

    BOOST_DESCRIBE_CLASS(GameComponent, (Component), (), (), ())
};

} // namespace game_host
