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

/// A game with its settings for one training method and its installation state.
struct GameInfoEntry {
    GameInfoState gameState = GameInfoState::NotInstalled;
    std::shared_ptr<const GameDesc> gameDesc;
    std::shared_ptr<const GameInfo> gameInfo;
};

/// A game with its installation state, but without the settings for a training method.
struct GameInfoRaw {
    std::shared_ptr<const GameInfo> gameInfo;
    GameInfoState gameInfoState = GameInfoState::NotInstalled;
};

/// Currently unused.
struct GameSoundsBundleItem {};

} // namespace records
