#pragma once

#include "records/GameInfo.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <memory>

namespace records {

/// Installation state of a game's bundles.
enum class GameInfoState : int32_t {
    NotInstalled = 0,
    NeedUpdate = 1,
    Installed = 2,
};
BOOST_DESCRIBE_ENUM(GameInfoState, NotInstalled, NeedUpdate, Installed)

/// A game, its installation state, and its settings for one training method.
struct GameInfoEntry {
    GameInfoState gameState = GameInfoState::NotInstalled;
    std::shared_ptr<const GameDesc> gameDesc;
    std::shared_ptr<const GameInfo> gameInfo;
};

/// A game and its installation state, without the settings for a training method.
struct GameInfoRaw {
    std::shared_ptr<const GameInfo> gameInfo;
    GameInfoState gameInfoState = GameInfoState::NotInstalled;
};

/// Currently unused.
struct GameSoundsBundleItem {};

} // namespace records
