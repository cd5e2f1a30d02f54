#include "games/defense/field/DefenseComponent.h"

#include "engine/core/Rounding.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/session/GameInstanceUtil.h"

namespace games::defense {

const game_host::DefenseConfigData& DefenseComponent::Config() {
    const auto& games = game_host::ApplicationManager::Instance().Configs().Config()->Game;
    return MageInitialize::IsCastleGame() ? games.MageDefense : games.ForestDefense;
}

void DefenseComponent::ChangePoints(float by) {
    auto* game = game_host::GameInstanceUtil::Game();
    if (by < 0 && game && !game->Status().IsDevicesReady())
        return;
    Player().SetPoints(Player().Points() + by);
    if (!game)
        return;
    auto& achieves = Managers().Achieves();
    if (by > 0) {
        achieves.AddPoints(engine::RoundHalfEven(by));
        achieves.AddPositivePoints(1);
    } else {
        achieves.AddNegativePoints(1);
    }
}

} // namespace games::defense
