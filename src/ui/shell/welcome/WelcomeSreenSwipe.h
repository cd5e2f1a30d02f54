#pragma once

#include "engine/host/Input.h"
#include "engine/scene/Component.h"

#include <optional>

namespace ui::shell {

enum class Dir4 { Up = 0, Right = 1, Down = 2, Left = 3 };

/// Opens the next screen after an upward swipe on the welcome screen.
class WelcomeSreenSwipe : public engine::Component {
public:
    float minSwipeDistancePixels = 100;

    /// Returns the direction of a swipe, or nullopt if it is too short.
    std::optional<Dir4> DirectionOf(glm::vec2 stroke) const;

    void OnFrame(float seconds) override;
    void OnDisabled() override { touchStartPos.reset(); }

private:
    bool IsTopmostAt(glm::vec2 position) const;

    std::optional<glm::vec2> touchStartPos; ///< position where the swipe began; nullopt if no finger is on the screen

    BOOST_DESCRIBE_CLASS(WelcomeSreenSwipe, (Component), (minSwipeDistancePixels), (), ())
};

} // namespace ui::shell
