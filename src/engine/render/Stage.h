#pragma once

#include "engine/render/LiveList.h"
#include "engine/scene/World.h"

#include <vector>

namespace engine {

class Camera;
class Light;
class Visual;

/// What moves by itself between the frames' own steps and the drawing.
class Animated {
public:
    virtual ~Animated() = default;
    virtual void Animate(float seconds) = 0;
};

/// Everything in the living scenes that has to do with pictures. Knows what is seen, with or without a display.
class Stage : public Tracked {
public:
    static Stage& Get();

    /// Pixels of the phone's display.
    glm::ivec2 ScreenSize() const { return screenSize; }
    void SetScreenSize(glm::ivec2 size) { screenSize = size; }

    LiveList<Camera> cameras;
    LiveList<Light> lights;
    LiveList<Visual> visuals;
    LiveList<Animated> animated;

    /// Whether any camera has anything in view. Where none has, a picture stands still until somebody changes it.
    bool IsAnythingSeen() const { return isAnythingSeen; }

    /// The cameras are about to draw: the time to make what only the graphics unit needs. A clock that runs ahead has
    /// many frames without it.
    Event<> onBeforePicture;

    /// Draws one camera's picture now; a display sets it.
    Callback<Camera&> drawCamera;

private:
    Stage();
    void Animate(float seconds);
    void Look(); ///< finds out what the cameras see

    glm::ivec2 screenSize{1080, 1920};
    bool isAnythingSeen = false;
    std::vector<Ref<Visual>> lost;
};

} // namespace engine
