#pragma once

#include "framework/texts/GetString.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

/// Returns the text in the exit prompt that says whether the game's results will be stored.
inline widgets::LocalizedText QuitNoteText() {
    using framework::GetString;
    if (GameInstanceUtil::Content().UserId().empty()) // the game was started without the menus
        return GetString("game_exit_text_no_user");
    const bool isStored = GameInstanceUtil::Game()->Status().IsLongEnoughToStore();
    return isStored ? GetString("game_exit_text") : GetString("game_exit_text_short");
}

} // namespace game_host
