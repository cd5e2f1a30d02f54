#pragma once

#include "engine/scene/Component.h"
#include "game_host/api/IBFBGameProvider.h"
#include "game_host/core/PlayerModel.h"

namespace game_host {

/// Base of what lives with the game: it learns when the game is entered, paused and left, and has device, status and
/// player at hand from the one to the other. What is made in the middle of a game has them at once.
///
///     class Wind : public game_host::GameComponent {
///         void OnGameFrame(float seconds) override { … Device().ReadValueF() … }
///     };
///
/// In a scene without a game it rests.
class GameComponent : public engine::Component {
public:
    virtual void OnGameEntered() {} ///< all controllers are initialised
    virtual void OnGamePauseChanged(bool) {} ///< true: paused; told once right after the game is entered
    virtual void OnGameExiting() {}
    /// Each frame of the game, also in pauses. Only while Status().IsDevicesReady() does what is played count.
    virtual void OnGameFrame(float) {}

    void OnStarted() final;
    void OnFrame(float seconds) final;

protected:
    bool IsInGame() const { return game != nullptr; } ///< for callbacks of the engine's own
    static IBFBGameProvider& Game();
    static IGameStatus& Status() { return Game().Status(); }
    static IGameDevice& Device() { return *Game().GetDeviceFor(0); }
    static IGameManagers& Managers() { return Game().Managers(); }
    static PlayerModel& Player();

    // Points, for the player and for the achievements that count them. False while nothing counts.

    bool GiveAid(int points); ///< something went well
    bool TakeDamage(int points); ///< or badly

private:
    void Enter();
    void Leave();
    void TellPause(bool isPaused);

    engine::Ref<IBFBGameProvider> game; ///< none outside a game

    BOOST_DESCRIBE_CLASS(GameComponent, (Component), (), (), ())
};

} // namespace game_host
