#include "game_host/core/GameEntryPointBase.h"

#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "engine/sound/AudioListener.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/session/GameInstanceUtil.h"
#include "game_host/session/VAVGameProvider.h"

namespace game_host {

using engine::AudioListener;
using engine::World;

void GameEntryPointBase::OnStarted() {
    CheckOtherEntries();
    vav = GameInstanceUtil::Provider();
    if (!vav || !vav->IsInitialized()) {
        engine::Log::Error("VAV not ready!");
        return;
    }
    vav->Status().Connection().OnStateChanged.Add({this, &GameEntryPointBase::OnGameConnectionChanged});
    engine::Phone::Get().onPausedChanged.Add({this, &GameEntryPointBase::OnPause});
    engine::Phone::Get().onQuit.Add({this, &GameEntryPointBase::OnQuit});
    Initialize();
    isInitialized = true;
    vav->InvokeGameEntered();
    vav->ForceInvokeVavStatusChanged();
    GameInstanceUtil::DisableGameProviderDontDestroy();
}

void GameEntryPointBase::CheckOtherEntries() {
    if (World::Get().FindAll<GameEntryPointBase>().size() > 1)
        engine::Log::Error("Founded more than 1 GameEntryPointBase, delete duplicates");
}

void GameEntryPointBase::DeInit() {
    if (!isInitialized)
        return;
    isInitialized = false;
    if (vav)
        vav->InvokeGameExiting();
    DeInitialize();
    GameInstanceUtil::DeInitializeGameProvider();
}

/// Saves the player's best results when the application goes to the background, because the system may end background
/// applications without notice.
void GameEntryPointBase::OnPause(bool paused) {
    if (paused)
        ApplicationManager::Instance().SaveBestResults();
}

/// Stores the results so far if the user closes the application during a game.
void GameEntryPointBase::OnQuit() {
    ApplicationManager::Instance().Deinit();
    if (!isInitialized)
        return;
    // ApplicationManager::Deinit() doesn't close relax games, so store the results and close the game here.
    AllowGameStatisticSend();
    StartGameClosing();
}

void GameEntryPointBase::OnGameConnectionChanged(EGameConnectionState state) {
    if (state == EGameConnectionState::NOT_STARTED)
        DeInit();
}

void GameEntryPointBase::StartGameTimeOut() {
    if (vav)
        vav->ForceInvokeVavGameTimeOut();
}

void GameEntryPointBase::AllowGameStatisticSend() {
    if (vav)
        vav->AllowGameStatisticSend();
}

IBFBGameProvider* GameEntryPointBase::Game() const {
    return vav;
}

void GameEntryPointBase::SetAudioListenerMute(bool isMuted) {
    AudioListener::SetVolume(isMuted ? 0 : 1);
}

bool GameEntryPointBase::IsAudioListenerMuted() {
    return AudioListener::Volume() == 0;
}

} // namespace game_host
