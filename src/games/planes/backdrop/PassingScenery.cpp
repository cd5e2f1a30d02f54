#include "games/planes/backdrop/PassingScenery.h"

#include "engine/render/Camera.h"
#include "game_host/feedback/SuccessMeter.h"

#include <cmath>

namespace games::planes {

/// Distance beyond the screen's edges at which an object appears and disappears, in view widths.
static constexpr float beyondScreen = 0.25f;
/// Initial position of the first object, in view widths from the left. It is near the right edge, so that the object is
/// visible from the start.
static constexpr float firstPosition = 0.9f;

void PassingScenery::OnFrame(float seconds) {
    if (game_host::SuccessMeter::IsPaused())
        return;
    passed += seconds * scrollSpeed;
    const engine::Camera& camera = *engine::Camera::Main();
    const float view = 2 * camera.orthographicSize * camera.Aspect(), round = float(scenery.size()) * spacing;
    for (size_t i = 0; i < scenery.size(); ++i) {
        const float way = firstPosition + beyondScreen + float(i) * spacing - passed;
        auto& item = scenery[i]->transform;
        glm::vec3 place = item.Position();
        place.x = (way - std::floor(way / round) * round - beyondScreen - 0.5f) * view;
        item.SetPosition(place);
    }
}

} // namespace games::planes
