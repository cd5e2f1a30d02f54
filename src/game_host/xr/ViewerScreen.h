#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

namespace game_host {

/// A virtual screen in the 3D scene that shows the 2D user interface, including films, to users with a VR viewer. Its
/// height is fixed; its width follows from the aspect ratio of the user interface.
class ViewerScreen : public engine::Component {
public:
    /// Marks the point that the user looks at. Visible while the head moves or the user looks at a button.
    engine::Ref<engine::Object> dot;
    engine::Ref<engine::Renderer> dark; ///< black sphere around the user's head, which darkens the room

    void SetRoomDarkness(float darkness); ///< 0 is fully visible, 1 is black

    void OnEnabled() override;
    void OnFrame(float seconds) override;

private:
    static constexpr float dotDuration = 1.5f; ///< seconds that `dot` stays visible after the last head movement

    void Fit();

    glm::vec2 lastGazePosition{-1};
    float dotTimeLeft = 0; ///< seconds until `dot` disappears

    BOOST_DESCRIBE_CLASS(ViewerScreen, (Component), (dot, dark), (), ())
};

} // namespace game_host
