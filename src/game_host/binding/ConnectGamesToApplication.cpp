#include "game_host/binding/ConnectGamesToApplication.h"

#include "framework/screens/GameLoadUtil.h"
#include "game_host/binding/CatalogueGameContent.h"
#include "game_host/binding/TrainingSession.h"
#include "game_host/session/GameInstanceUtil.h"
#include "training/DeviceManager.h"

namespace game_host {

namespace {

/// Creates the provider that connects a game to the training session and the content.
class GameProviderHolder : public framework::IGameProviderHolder {
public:
    GameProviderHolder() { GameInstanceUtil::ConnectApplication(*session, content); }

    bool IsInitialized() const override {
        auto* game = GameInstanceUtil::Game();
        return game && game->IsInitialized();
    }
    void CreateGameProvider(bool withDontDestroy) override {
        session->Subscribe();
        training::DeviceManager::Instance()->CurrentGameTime = [] {
            auto* game = GameInstanceUtil::Game();
            return game ? game->Status().CurrentGameTime() : 0;
        };
        GameInstanceUtil::CreateGameProvider(withDontDestroy);
    }
    void InitializeGameProvider() override { GameInstanceUtil::InitializeGameProvider(); }

private:
    std::shared_ptr<TrainingSession> session = std::make_shared<TrainingSession>();
    CatalogueGameContent content;
};

} // namespace

void ConnectGamesToApplication() {
    framework::GameLoadUtil::ProviderHolder = std::make_shared<GameProviderHolder>();
}

} // namespace game_host
