#pragma once

#include "game_host/core/PlayerModel.h"

#include <memory>

namespace game_host {

/// Owns the player. Adds and subtracts points, but only while all devices are ready.
class PlayerManager {
public:
    engine::Event<> OnInited;

    void Init(); ///< creates a new player; add handlers to the new player's events afterwards
    PlayerModel& Model() const { return *model; }

    // AddPoints() and AddDamage() return false and do nothing unless all devices are ready.

    bool AddPoints(int value);
    bool AddDamage(int value); ///< reduces the points left in the current life; at 0, the player loses this life

private:
    std::unique_ptr<PlayerModel> model = std::make_unique<PlayerModel>();
};

} // namespace game_host
