#pragma once

#include "engine/scene/Component.h"
#include "game_host/api/IBFBGameProvider.h"
#include "game_host/api/IGameDataControlProvider.h"

namespace game_host {

class GameManagers;
class GameStatusProvider;

/// Gives a game access to the application. Starts and ends the application's training session.
class VAVGameProvider : public engine::Component, public IBFBGameProvider {
public:
    /// Creates a provider on a new object. Returns null if a provider already exists.
    static VAVGameProvider* Create(bool withDontDestroy, IGameDataControlProvider& control, IGameContent& content);

    VAVGameProvider();
    ~VAVGameProvider() override;

    void Initialize(); ///< starts the training session
    /// Ends the training session. Stores the session's results if AllowGameStatisticSend() was called.
    void DeInitialize();

    bool IsInitialized() const override { return initialized; }
    IGameStatus& Status() const override;
    IGameContentData& GameContentData() const override { return *content; }
    IGameManagers& Managers() const override;
    int DevicesCount() const override { return control->DevicesCount(); }
    IGameDevice* GetDeviceFor(int id) const override;

    // The following functions are called by the scene's entry point.

    void InvokeGameEntered();
    void InvokeGameExiting();
    /// Raises OnMenuPauseChanged and OnGamePauseChanged, even if nothing has changed.
    void ForceInvokeVavStatusChanged();
    void ForceInvokeVavGameTimeOut();
    void AllowGameStatisticSend() { control->SetGameNeedSendStat(true); }

    void CallInUpdate(std::function<void()> action); ///< calls `action` in the next frame

    void OnFrame(float seconds) override;
    void OnDestroyed() override;

private:
    IGameDataControlProvider* control = nullptr;
    IGameContent* content = nullptr;
    std::vector<std::unique_ptr<IGameDevice>> devices;
    std::unique_ptr<GameStatusProvider> status;
    std::unique_ptr<GameManagers> managers;
    std::vector<std::function<void()>> updateActions;
    bool initialized = false;

    BOOST_DESCRIBE_CLASS(VAVGameProvider, (Component), (), (), ())
};

} // namespace game_host
