#pragma once

#include "records/GameInfoEntry.h"
#include "records/Methodology.h"

#include <optional>

namespace ui::training {

/// The training method and the game that the user has selected.
struct SelectedGame {
    std::shared_ptr<const records::Methodology> method;
    records::GameInfoEntry game;

    /// Returns the selected method and game, or nullopt if the catalogue doesn't contain them.
    static std::optional<SelectedGame> Find();
};

} // namespace ui::training
