#pragma once

#include "engine/scene/Component.h"
#include "game_host/api/IBFBGameProvider.h"

namespace game_host {

class VAVGameProvider;

/// Initialises the game when all other components of its scene have started, then raises OnGameEntered. If no training
/// session is running, only logs an error. A scene can have only one entry point.
class GameEntryPointBase : public engine::Component {
public:
    void StartGameClosing() { DeInit(); } ///< ends the session; further calls do nothing
    void StartGameTimeOut(); ///< ends the game as if its time limit were reached
    void AllowGameStatisticSend(); ///< call before the session ends; otherwise, its results aren't stored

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
