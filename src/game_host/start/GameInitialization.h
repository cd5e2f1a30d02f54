#pragma once

#include "game_host/api/IGameManagers.h"
#include "game_host/scheduler/ExecuteSequence.h"
#include "records/GameInfo.h"

namespace game_host {

/// Prepares a game step by step, then loads its scene.
class GameInitialization : public engine::Tracked, public std::enable_shared_from_this<GameInitialization> {
public:
    GameInitialization(engine::Component& runner, const records::GameInfo& game) : sequence(runner), game(game) {}
    virtual ~GameInitialization() = default;

    /// By the game's loader; none for a game that needs no preparation. Routines run on the component.
    static std::shared_ptr<GameInitialization> Create(engine::Component& runner, const records::GameInfo& game);

    void Configure(); ///< lines the steps up
    void StartExecute() { sequence.StartExecute(); }
    void SetNeedStop() { sequence.SetNeedStop(); }
    /// The game can't be started: nobody shall stay in the dark.
    static void LeadBack();

protected:
    virtual void AdditionalConfigure() = 0; ///< the game's own steps, which come first
    virtual std::shared_ptr<const records::ParsedData> GetConfigData() = 0; ///< the game's settings
    virtual void OnGameSceneEntered() = 0; ///< its scene is there

    ExecuteSequenceMono sequence;
    const records::GameInfo game;

private:
    static IGameManagers& Managers();
    static engine::Routine WaitDeviceConnection();
    void LoadGame();
    GameRoutine StartGameScene(std::shared_ptr<GameInitialization> self);
    static void GiveUp();
    void OnSceneChanged(engine::Scene* from, engine::Scene* to);

    bool isSceneEntered = false;
};

} // namespace game_host
