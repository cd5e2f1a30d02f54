#include "game_host/hud/ScaleUIPlayTween.h"

namespace game_host {

void ScaleUIPlayTween::OnTimeStep(float eased) {
    GetTransform().SetLocalScale({from + eased * (to - from), 1});
}

} // namespace game_host
