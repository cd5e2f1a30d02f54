#pragma once

#include "records/GameInfoEntry.h"
#include "records/Statistic.h"

namespace ui::training {

/// Returns a method's game from the catalogue; null if the method or the game is missing there.
const records::GameInfoEntry* FindGame(uint32_t methodId, uint32_t gameId);

/// Returns the name of the session's game in the user's language.
std::string GameNameOf(const records::Statistic& session);

} // namespace ui::training
