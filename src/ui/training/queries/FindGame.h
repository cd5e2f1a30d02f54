#pragma once

#include "records/GameInfoEntry.h"
#include "records/Statistic.h"

namespace ui::training {

/// Finds a training method's game in the catalogue. Returns null if there is no such method or game.
const records::GameInfoEntry* FindGame(uint32_t methodId, uint32_t gameId);

/// Returns the name of the session's game in the user's language.
std::string GameNameOf(const records::Statistic& session);

} // namespace ui::training
