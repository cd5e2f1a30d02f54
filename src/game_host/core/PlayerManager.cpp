#include "game_host/core/PlayerManager.h"

#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

static bool Counts() {
    auto* game = GameInstanceUtil::Game();
    return game && game->Status().IsDevicesReady();
}

void PlayerManager::Init() {
    model = std::make_unique<PlayerModel>();
    OnInited();
}

bool PlayerManager::AddPoints(int value) {
    if (!Counts())
        return false;
    model->SetPoints(model->Points() + float(value));
    return true;
}

bool PlayerManager::AddDamage(int value) {
    if (!Counts())
        return false;
    model->SetLastPointsPerLive(model->LastPointsPerLive() - float(value));
    return true;
}

} // namespace game_host
