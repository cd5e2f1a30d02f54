#pragma once

#include "engine/scene/Component.h"
#include "game_host/api/IBFBGameProvider.h"
#include "game_host/api/IGameDataControlProvider.h"

namespace game_host {

class GameManagers;
class GameStatusProvider;

/// The host's side of a running game: it starts and ends the application's training session, and is what the game sees
/// of it.
class VAVGameProvider : public engine::Component, public IBFBGameProvider {
public:
    /// On an object of its own. None when there is one already.
    static VAVGameProvider* Create(bool withDontDestroy, IGameDataControlProvider& control, IGameContent& content);

    VAVGameProvider();
    ~VAVGameProvider() override;

    void Initialize(); ///< the session starts
    void DeInitialize(); ///< and ends; the results are stored

    bool IsInitialized() const override { return initialized; }
    IGameStatus& Status() const override;
    IGameContentData& GameContentData() const override { return *content; }
    IGameManagers& Managers() const override;
    int DevicesCount() const override { return control->DevicesCount(); }
    IGameDevice* GetDeviceFor(int id) const override;

    // What the scene's entry point tells.

    void InvokeGameEntered();
    void InvokeGameExiting();
    void ForceInvokeVavStatusChanged(); ///< tells both pauses anew
    void ForceInvokeVavGameTimeOut();
    void AllowGameStatisticSend() { control->SetGameNeedSendStat(true); }

    void CallInUpdate(std::function<void()> action); ///< in the next frame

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
