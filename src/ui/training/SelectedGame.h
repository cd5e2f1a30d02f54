#pragma once

#include "records/GameInfoEntry.h"
#include "records/Methodology.h"

#include <optional>

namespace ui::training {

/// The user's choice: a method, and one of its games.
struct SelectedGame {
    std::shared_ptr<const records::Methodology> method;
    records::GameInfoEntry game;

    /// Returns nullopt if no method or no game is selected, or if the catalogue no longer contains it.
    static std::optional<SelectedGame> Find();
};

} // namespace ui::training
