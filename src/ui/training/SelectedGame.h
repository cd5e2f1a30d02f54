#pragma once

#include "records/GameInfoEntry.h"
#include "records/Methodology.h"

#include <optional>

namespace ui::training {

/// The user's choice: a method, and one of its games.
struct SelectedGame {
    std::shared_ptr<const records::Methodology> method;
    records::GameInfoEntry game;

    /// None when one of them isn't chosen, or is gone from the catalogue.
    static std::optional<SelectedGame> Find();
};

} // namespace ui::training
