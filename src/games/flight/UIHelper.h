#pragma once

#include <glm/vec3.hpp>

namespace games::flight {

/// Converts screen positions to world positions, as seen by the main camera. Heights are percentages, like the value
/// and the target frame. All game objects are at z 0.
class UIHelper {
public:
    static constexpr float PlayerStartOffsetMultiplier = 0.25f; ///< x of the craft, as a fraction of the screen's width
    /// Distance from the right edge of the screen at which objects appear, in pixels.
    static constexpr float ObstacleStartOffset = 100;

    static float GetPlayerStartOffset(); ///< x of the craft in world units
    /// Returns the position at which an object appears at this height. With the offset, 100 percent is 50 pixels below
    /// the top of the screen.
    static glm::vec3 GetVerticalScreenPosition(float percentVerticalPosition, bool withOffset);
    static float GetObstacleXDistance(); ///< distance between the craft and the point where objects appear
    static float GetExitX(); ///< x at which objects have left the screen on the left side

    static glm::vec3 ScreenToWorld(float x, float y); ///< converts pixels from the bottom left
    static glm::vec3 PartToWorld(float x, float y); ///< converts fractions of the screen's width and height, 0 to 1
};

} // namespace games::flight
