#pragma once

#include "game_host/core/PlayerModel.h"

#include <memory>

namespace game_host {

/// Gives and takes points, but only while what is played counts.
class PlayerManager {
public:
    engine::Event<> OnInited;

    void Init(); ///< a new player; handlers of the old one hear nothing more
    PlayerModel& Model() const { return *model; }

    // Each answers whether it was allowed.

    bool AddPoints(int value);
    bool AddDamage(int value); ///< takes from the current life

private:
    std::unique_ptr<PlayerModel> model = std::make_unique<PlayerModel>();
};

} // namespace game_host
