#pragma once

namespace game_host {

/// Creates the obstacles and other objects that come towards the player. GameScreen stops it while a panel is open or a
/// device isn't ready.
class IObstaclesManager {
public:
    virtual ~IObstaclesManager() = default;
    virtual void StopGenerateEntities() = 0;
    virtual void ContinueGenerateEntities() = 0;
};

} // namespace game_host
