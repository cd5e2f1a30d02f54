#pragma once

#include "records/GameInfoEntry.h"
#include "records/Statistic.h"

namespace ui::training {

/// One of a method's games in the catalogue; none when either is missing there.
const records::GameInfoEntry* FindGame(uint32_t methodId, uint32_t gameId);

/// What the game of a session is called, in the user's language.
std::string GameNameOf(const records::Statistic& session);

} // namespace ui::training
