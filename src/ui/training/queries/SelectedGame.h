#pragma once

#include "records/GameInfoEntry.h"
#include "records/Methodology.h"

#include <optional>

namespace ui::training {

/// The selected training method and game.
struct SelectedGame {
    std::shared_ptr<const records::Methodology> method;
    records::GameInfoEntry game;

    /// Returns the selected method and game, or nullopt if the catalogue doesn't contain them.
    static std::optional<SelectedGame> Find();
};

} // namespace ui::training
