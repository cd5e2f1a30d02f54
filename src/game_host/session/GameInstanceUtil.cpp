#include "game_host/session/GameInstanceUtil.h"

#include "engine/core/Log.h"
#include "game_host/session/VAVGameProvider.h"

namespace game_host {

namespace Log = engine::Log;
using engine::World;

IBFBGameProvider* GameInstanceUtil::Game() {
    return vavGameProvider;
}

VAVGameProvider* GameInstanceUtil::Provider() {
    return vavGameProvider;
}

void GameInstanceUtil::ConnectApplication(IGameDataControlProvider& control, IGameContent& content) {
    trainingSession = &control;
    gameContent = &content;
}

void GameInstanceUtil::CreateGameProvider(bool withDontDestroy) {
    DeleteGameProvider();
    Log::Info("[GameInstanceUtil][CreateGameProvider]");
    vavGameProvider = VAVGameProvider::Create(withDontDestroy, *trainingSession, *gameContent);
}

void GameInstanceUtil::DeleteGameProvider() {
    Log::Info("[GameInstanceUtil][DeleteGameProvider]");
    if (!vavGameProvider)
        return;
    if (vavGameProvider->IsInitialized()) {
        Log::Error("[GameInstanceUtil][DeleteGameProvider] Need call DeInitialize first");
        return;
    }
    vavGameProvider->GetObject().Destroy();
    vavGameProvider = nullptr;
}

void GameInstanceUtil::InitializeGameProvider() {
    Log::Info("[GameInstanceUtil][InitializeGameProvider]");
    if (vavGameProvider)
        vavGameProvider->Initialize();
}

void GameInstanceUtil::DeInitializeGameProvider() {
    Log::Info("[GameInstanceUtil][DeInitializeGameProvider]");
    if (!vavGameProvider)
        return;
    DisableGameProviderDontDestroy();
    vavGameProvider->DeInitialize();
}

void GameInstanceUtil::DisableGameProviderDontDestroy() {
    MoveGameProviderToScene(World::Get().ActiveScene());
}

void GameInstanceUtil::MoveGameProviderToScene(engine::Scene& scene) {
    if (vavGameProvider)
        World::Get().MoveToScene(vavGameProvider->GetObject(), scene);
}

} // namespace game_host
