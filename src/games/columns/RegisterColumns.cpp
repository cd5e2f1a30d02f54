#include "games/columns/RegisterColumns.h"

#include "games/columns/PlayersManager.h"

namespace games::columns {

void RegisterColumns() {
    engine::RegisterComponents<ColumnFrameGameHUD, ColumnView, FrameView, PlayerInfoValuesView, PlayerInfoView,
                               PlayersManager, PlayerView, ValuesView>();
}

} // namespace games::columns
