#pragma once

#include "game_host/api/IGameManagers.h"
#include "game_host/scheduler/ExecuteSequence.h"
#include "records/GameInfo.h"

namespace game_host {

/// Prepares a game step by step, then loads its scene.
class GameInitialization : public engine::LifetimeTracked, public std::enable_shared_from_this<GameInitialization> {
public:
    GameInitialization(engine::Component& runner, const records::GameInfo& game) : sequence(runner), game(game) {}
    virtual ~GameInitialization() = default;

    /// Creates the object that prepares `game`. Its class depends on `game.additionalLoader`. Returns null if this
    /// loader isn't supported. The preparation stops if `runner` is destroyed.
    static std::shared_ptr<GameInitialization> Create(engine::Component& runner, const records::GameInfo& game);

    void Configure(); ///< adds all preparation steps to the sequence
    void StartExecute() { sequence.StartExecute(); }
    void SetNeedStop() { sequence.SetNeedStop(); }
    /// Leaves the game. Call this if it can't be started, otherwise the screen would stay black.
    static void ReturnToApplication();

protected:
    /// Adds the preparation steps that only this subclass needs. They run before the steps that all subclasses share.
    virtual void AdditionalConfigure() = 0;
    virtual std::shared_ptr<const records::ParsedData> GetConfigData() = 0; ///< null if the game has no settings
    virtual void OnGameSceneEntered() = 0; ///< called when the game's scene has become active

    ExecuteSequenceMono sequence;
    const records::GameInfo game;

private:
    static IGameManagers& Managers();
    static engine::Routine WaitDeviceConnection();
    void LoadGame();
    GameRoutine StartGameScene(std::shared_ptr<GameInitialization> self);
    static void AbortStart();
    void OnSceneChanged(engine::Scene* from, engine::Scene* to);

    bool isSceneEntered = false;
};

} // namespace game_host
