#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

namespace game_host {

/// A screen in the room that surrounds the user in a VR viewer. Shows the flat content of the phone's screen: film,
/// texts and buttons. Keeps the height of its object, and the aspect ratio of the phone's screen.
class ViewerScreen : public engine::Component {
public:
    engine::Ref<engine::Object> dot; ///< marks where the user looks, while the head moves or a button is there
    engine::Ref<engine::Renderer> dark; ///< surrounds the head

    void SetDarkness(float part); ///< of the whole room, 0..1

    void OnEnabled() override;
    void OnFrame(float seconds) override;

private:
    static constexpr float seekTime = 1.5f; ///< seconds that the dot stays visible after the last movement of the head

    void Fit();

    glm::vec2 lastAim{-1};
    float sought = 0; ///< seconds for which the dot still shows

    BOOST_DESCRIBE_CLASS(ViewerScreen, (Component), (dot, dark), (), ())
};

} // namespace game_host
