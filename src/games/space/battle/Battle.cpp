#include "games/space/battle/Battle.h"

#include "games/flight/UIHelper.h"

namespace games::space {

using flight::UIHelper;
using game_host::GameInstanceUtil;

static constexpr float effectTime = 5; ///< seconds after which an effect is removed

bool CanFire() {
    auto* game = GameInstanceUtil::Game();
    return game && !game->Status().IsMenuPaused() && game->Status().IsDevicesReady();
}

void Count(AchieveCustomCounters counter) {
    if (auto* game = GameInstanceUtil::Game())
        game->Managers().Achieves().AddCustomPoints(1, int(counter));
}

float DespawnX() {
    return UIHelper::GetOffscreenLeftX();
}

float SpawnX() {
    return UIHelper::GetVerticalScreenPosition(0, false).x;
}

void SpawnEffect(engine::Object* effect, const engine::Object& where) {
    if (!effect)
        return;
    const glm::vec3 place = where.transform.Position();
    auto& copy =
        engine::World::Get().Instantiate(*effect, {place.x, place.y, 0}, glm::quat(1, 0, 0, 0), where.Parent());
    copy.DestroyAfter(effectTime);
}

} // namespace games::space
