#pragma once

#include "records/GameInfoEntry.h"
#include "records/Methodology.h"

#include <optional>

namespace ui::training {

/// The method and the game that the user has selected.
struct SelectedGame {
    std::shared_ptr<const records::Methodology> method;
    records::GameInfoEntry game;

    /// Returns nullopt if no method or no game is selected, or if the catalogue no longer contains it.
    static std::optional<SelectedGame> Find();
};

} // namespace ui::training
