#include "games/planes/settings/AerostatSettings.h"

#include "game_host/core/ApplicationManager.h"

namespace games::planes {

const game_host::AerostatConfigData& AerostatConfig() {
    return game_host::ApplicationManager::Instance().Configs().Config()->Game.Aerostat;
}

int CompareAltitudeWithLevelRange(const game_host::PlayerModel& player) {
    const auto& levels = AerostatConfig().AltitudeLevels;
    const auto level = size_t(player.State());
    if (level > 0 && player.Height() < float(levels[level - 1]))
        return -1;
    return player.Height() > float(levels[level]) ? 1 : 0;
}

} // namespace games::planes
