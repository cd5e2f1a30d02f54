#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

namespace game_host {

/// Hangs in the room around a person in a viewer, and shows what else lies flat on the phone: film, texts, buttons. It
/// is as high as its object, and as wide as the phone's screen wants it.
class ViewerScreen : public engine::Component {
public:
    engine::Ref<engine::Object> dot; ///< marks what the person looks at, while they seek or could press it
    engine::Ref<engine::Visual> dark; ///< lies around the head

    void SetDarkness(float part); ///< of the whole room, 0..1

    void OnEnabled() override;
    void OnFrame(float seconds) override;

private:
    static constexpr float seekTime = 1.5f; ///< seconds after the last movement of the head

    void Fit();

    glm::vec2 lastAim{-1};
    float sought = 0; ///< seconds for which the dot still shows

    BOOST_DESCRIBE_CLASS(ViewerScreen, (Component), (dot, dark), (), ())
};

} // namespace game_host
