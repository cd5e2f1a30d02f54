#pragma once

#include "records/GameInfo.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <memory>

namespace records {

/// Whether a game's bundles are on the device.
enum class GameInfoState : int32_t {
    NotInstalled = 0,
    NeedUpdate = 1,
    Installed = 2,
};
BOOST_DESCRIBE_ENUM(GameInfoState, NotInstalled, NeedUpdate, Installed)

/// A game as one method offers it, with its install state.
struct GameInfoEntry {
    GameInfoState gameState = GameInfoState::NotInstalled;
    std::shared_ptr<const GameDesc> gameDesc;
    std::shared_ptr<const GameInfo> gameInfo;
};

/// A game by its bundles, with the state of its first description.
struct GameInfoRaw {
    std::shared_ptr<const GameInfo> gameInfo;
    GameInfoState gameInfoState = GameInfoState::NotInstalled;
};

/// Kept for bundles that list their sounds; it has no fields yet.
struct GameSoundsBundleItem {};

} // namespace records
