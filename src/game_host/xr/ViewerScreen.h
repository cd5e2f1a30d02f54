#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

namespace game_host {

/// A virtual screen in the 3D scene, for users with a VR viewer. It shows the 2D user interface: film, texts and
/// buttons. Keeps the height of its object, and adapts the width to the aspect ratio of the simulated phone's screen.
class ViewerScreen : public engine::Component {
public:
    /// Marks the point that the user looks at. Visible while the head moves or the user looks at a button.
    engine::Ref<engine::Object> dot;
    engine::Ref<engine::Renderer> dark; ///< black sphere around the user's head, which darkens the room

    void SetDarkness(float part); ///< darkens the whole room; 0 is fully visible, 1 is black

    void OnEnabled() override;
    void OnFrame(float seconds) override;

private:
    /// Seconds for which the dot that marks the user's aim stays visible after the last movement of the head.
    static constexpr float dotDuration = 1.5f;

    void Fit();

    glm::vec2 lastAim{-1};
    float dotTimeLeft = 0; ///< seconds until `dot` disappears

    BOOST_DESCRIBE_CLASS(ViewerScreen, (Component), (dot, dark), (), ())
};

} // namespace game_host
