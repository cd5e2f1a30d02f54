#pragma once

#include "engine/scene/Component.h"
#include "game_host/api/IBFBGameProvider.h"

namespace game_host {

class VAVGameProvider;

/// Where a game's scene begins, once everything in it has started: finds the running session, initialises the game, and
/// says that it is entered. One a scene. Without a session the scene stays as it is.
class GameEntryPointBase : public engine::Component {
public:
    void StartGameClosing() { DeInit(); } ///< the session ends; a second call does nothing
    void StartGameTimeOut(); ///< as if the chosen time were over
    void AllowGameStatisticSend(); ///< the session's results may be stored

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
