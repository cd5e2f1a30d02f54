#pragma once

#include "engine/render/IterationSafeList.h"
#include "engine/scene/World.h"

#include <vector>

namespace engine {

class Camera;
class Light;
class Renderer;

/// Base class of components that are animated every frame, after all OnFrame() calls and before drawing.
class Animated {
public:
    virtual ~Animated() = default;
    virtual void Animate(float seconds) = 0;
};

/// Lists the cameras, lights, renderers and animated components of all scenes, and determines which renderers the
/// cameras see. Works without a display.
class RenderRegistry : public LifetimeTracked {
public:
    static RenderRegistry& Get();

    /// Returns the size of the simulated phone's screen in pixels.
    glm::ivec2 ScreenSize() const { return screenSize; }
    void SetScreenSize(glm::ivec2 size) { screenSize = size; }

    IterationSafeList<Camera> cameras;
    IterationSafeList<Light> lights;
    IterationSafeList<Renderer> renderers;
    IterationSafeList<Animated> animated;

    /// Returns true if any camera sees a renderer. If this is false, only the UI can change between frames.
    bool IsAnythingSeen() const { return isAnythingSeen; }

    /// Raised before the cameras draw, to prepare data that only the GPU needs. Not raised for frames that aren't
    /// drawn, for example while the clock runs faster than real time.
    Event<> onBeforeDraw;

    /// Draws one camera immediately. Set by the display.
    Callback<Camera&> drawCamera;

private:
    RenderRegistry();
    void Animate(float seconds);
    void UpdateVisibility(); ///< updates which renderers the cameras see

    glm::ivec2 screenSize{1080, 1920};
    bool isAnythingSeen = false;
    std::vector<Ref<Renderer>> newlyInvisible;
};

} // namespace engine
