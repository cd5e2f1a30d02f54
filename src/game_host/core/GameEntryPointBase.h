#pragma once

#include "engine/scene/Component.h"
#include "game_host/api/IBFBGameProvider.h"

namespace game_host {

class VAVGameProvider;

/// Starts the game of a scene after all other components have started: finds the running session, initialises the game,
/// and raises OnGameEntered. A scene can have only one entry point. Does nothing if no session runs.
class GameEntryPointBase : public engine::Component {
public:
    void StartGameClosing() { DeInit(); } ///< ends the session; further calls do nothing
    void StartGameTimeOut(); ///< ends the game as if the chosen time were over
    void AllowGameStatisticSend(); ///< allows the session's results to be stored

    static void SetAudioListenerMute(bool isMuted);
    static bool IsAudioListenerMuted();

    IBFBGameProvider* Game() const;
    IGameStatus& GameStatus() const { return Game()->Status(); }
    IGameContentData& GameContentData() const { return Game()->GameContentData(); }
    int PlayersCount() const { return Game()->DevicesCount(); }

    void OnStarted() override;
    void OnDestroyed() override { DeInit(); }
    bool StartsLast() const override { return true; }

protected:
    virtual void Initialize() = 0;
    virtual void DeInitialize() = 0;

private:
    void DeInit();
    void OnPause(bool paused);
    void OnQuit();
    void OnGameConnectionChanged(EGameConnectionState state);
    static void CheckOtherEntries();

    engine::Ref<VAVGameProvider> vav;
    bool isInitialized = false;

    BOOST_DESCRIBE_CLASS(GameEntryPointBase, (Component), (), (), ())
};

} // namespace game_host
