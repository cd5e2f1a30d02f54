#pragma once

#include <glm/vec3.hpp>

namespace games::flight {

/// Where places of the screen lie in the world, seen by the main camera. Heights are percent, as the value and its
/// frame have them. All that plays stands at z 0.
class UIHelper {
public:
    static constexpr float PlayerStartOffsetMultiplier = 0.25f; ///< of the screen's width: where the craft flies
    static constexpr float ObstacleStartOffset = 100; ///< pixels beyond the right edge: where things come from

    static float GetPlayerStartOffset(); ///< the craft's x
    /// Where a thing comes in at this height. With the offset, heights end 50 pixels below the screen's top.
    static glm::vec3 GetVerticalScreenPosition(float percentVerticalPosition, bool withOffset);
    static float GetObstacleXDistance(); ///< from there to the craft
    static float GetExitX(); ///< things have left the screen on the left

    static glm::vec3 ScreenToWorld(float x, float y); ///< of pixels from the bottom left
    static glm::vec3 PartToWorld(float x, float y); ///< of parts of the screen, 0 to 1
};

} // namespace games::flight
