#include "games/flight/UIHelper.h"

#include "engine/render/Camera.h"

namespace games::flight {

using engine::Camera;

glm::vec3 UIHelper::ScreenToWorld(float x, float y) {
    const glm::vec3 point = Camera::Main()->ScreenToWorld({x, y, 0});
    return {point.x, point.y, 0};
}

glm::vec3 UIHelper::ViewportToWorld(float x, float y) {
    const glm::vec2 screen = Camera::Main()->SizeInPixels();
    return ScreenToWorld(screen.x * x, screen.y * y);
}

float UIHelper::GetPlayerStartOffset() {
    return ViewportToWorld(PlayerStartOffsetMultiplier, 0).x;
}

glm::vec3 UIHelper::GetVerticalScreenPosition(float percentVerticalPosition, bool withOffset) {
    const glm::vec2 screen = Camera::Main()->SizeInPixels();
    const float height = withOffset ? screen.y - 50 : screen.y;
    return ScreenToWorld(screen.x + ObstacleStartOffset, percentVerticalPosition * 0.01f * height);
}

float UIHelper::GetObstacleXDistance() {
    return GetVerticalScreenPosition(0, true).x - GetPlayerStartOffset();
}

float UIHelper::GetOffscreenLeftX() {
    return ScreenToWorld(-100, 0).x;
}

} // namespace games::flight
