#pragma once

#include <glm/vec3.hpp>

namespace games::flight {

/// Converts screen positions, as seen by the main camera, to world positions at z = 0.
class UIHelper {
public:
    /// X position of the craft, as a fraction of the screen's width.
    static constexpr float PlayerStartOffsetMultiplier = 0.25f;
    /// Objects appear this many pixels beyond the right edge of the screen.
    static constexpr float ObstacleStartOffset = 100;

    static float GetPlayerStartOffset(); ///< x position of the craft in world units
    /// Returns the start position of an object: outside the right edge of the screen, at the given height. 100 percent
    /// is the top of the screen or, if `withOffset` is true, 50 pixels below the top.
    static glm::vec3 GetVerticalScreenPosition(float percentVerticalPosition, bool withOffset);
    /// Returns the distance between the craft and the point where objects appear, in world units.
    static float GetObstacleXDistance();
    /// Returns the x position in world units at which objects are removed, 100 pixels to the left of the screen.
    static float GetOffscreenLeftX();

    static glm::vec3 ScreenToWorld(float x, float y); ///< x and y are in pixels from the screen's bottom left corner
    static glm::vec3 ViewportToWorld(float x, float y); ///< x and y are fractions of the screen's width and height
};

} // namespace games::flight
