#pragma once

#include "framework/texts/GetString.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

/// What to tell somebody who may leave the game now: whether its results are kept.
inline widgets::LiveText LeavingText() {
    using framework::GetString;
    const bool isKept = GameInstanceUtil::Game()->Status().IsLongEnough();
    return isKept ? GetString("game_exit_text") : GetString("game_exit_text_short");
}

} // namespace game_host
