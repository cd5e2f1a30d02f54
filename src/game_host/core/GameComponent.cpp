#include "game_host/core/GameComponent.h"

#include "game_host/core/ApplicationManager.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

IBFBGameProvider& GameComponent::Game() {
    return *GameInstanceUtil::Game();
}

PlayerModel& GameComponent::Player() {
    return ApplicationManager::Instance().Player().Model();
}

bool GameComponent::GainPoints(int points) {
    if (!ApplicationManager::Instance().Player().AddPoints(points))
        return false;
    Managers().Achieves().AddPoints(points);
    Managers().Achieves().AddPositivePoints(1);
    return true;
}

bool GameComponent::LosePoints(int points) {
    if (!ApplicationManager::Instance().Player().AddPoints(-points))
        return false;
    Managers().Achieves().AddNegativePoints(1);
    return true;
}

void GameComponent::OnStarted() {
    auto* running = GameInstanceUtil::Game();
    if (!running)
        return;
    auto& status = running->Status();
    status.OnGameEntered.Add({this, &GameComponent::Enter});
    status.OnGameExiting.Add({this, &GameComponent::Leave});
    status.OnGamePauseChanged.Add({this, &GameComponent::NotifyPause});
    if (!status.IsGameEntered())
        return;
    Enter();
    NotifyPause(status.IsPaused());
}

void GameComponent::Enter() {
    game = GameInstanceUtil::Game();
    OnGameEntered();
}

void GameComponent::Leave() {
    OnGameExiting();
    game = nullptr;
}

void GameComponent::NotifyPause(bool isPaused) {
    if (game)
        OnGamePauseChanged(isPaused);
}

void GameComponent::OnFrame(float seconds) {
    if (game)
        OnGameTick(seconds);
}

} // namespace game_host
