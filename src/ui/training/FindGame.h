#pragma once

#include "records/GameInfoEntry.h"
#include "records/Statistic.h"

namespace ui::training {

/// Searches the catalogue for a game of a training method. Returns null if the catalogue doesn't contain the method or
/// the game.
const records::GameInfoEntry* FindGame(uint32_t methodId, uint32_t gameId);

/// Returns the name of the session's game in the user's language.
std::string GameNameOf(const records::Statistic& session);

} // namespace ui::training
