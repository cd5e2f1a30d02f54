#pragma once

namespace game_host {

/// What sends things at the player. The screen holds it while a panel is open or what is played doesn't count.
class IObstaclesManager {
public:
    virtual ~IObstaclesManager() = default;
    virtual void StopGenerateEntities() = 0; ///< no new ones
    virtual void ContinueGenerateEntities() = 0;
};

} // namespace game_host
