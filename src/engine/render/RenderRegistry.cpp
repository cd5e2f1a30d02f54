#include "engine/render/RenderRegistry.h"

#include "engine/core/Log.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"

namespace engine {

/// Returns an object that is never destroyed, because components unregister from it until the process ends.
RenderRegistry& RenderRegistry::Get() {
    static RenderRegistry& registry = *new RenderRegistry;
    return registry;
}

RenderRegistry::RenderRegistry() {
    World::Get().onAnimate.Add({this, &RenderRegistry::Animate});
    World::Get().onPrepareRender.Add({this, &RenderRegistry::UpdateVisibility});
}

void RenderRegistry::Animate(float seconds) {
    animated.ForEach(
        [=](Animated& each) { RunGuarded("Animation of a component failed", [&] { each.Animate(seconds); }); });
}

void RenderRegistry::UpdateVisibility() {
    renderers.ForEach([](Renderer& renderer) { renderer.isSeenInNewFrame = false; });
    cameras.ForEach([&](Camera& camera) {
        CameraView view = camera.View();
        renderers.ForEach(
            [&](Renderer& renderer) { renderer.isSeenInNewFrame = renderer.isSeenInNewFrame || view.Sees(renderer); });
    });
    isAnythingSeen = false;
    renderers.ForEach([&](Renderer& renderer) {
        isAnythingSeen |= renderer.isSeenInNewFrame;
        if (renderer.isSeen && !renderer.isSeenInNewFrame)
            newlyInvisible.emplace_back(&renderer);
        renderer.isSeen = renderer.isSeenInNewFrame;
    });
    for (size_t i = 0; i < newlyInvisible.size(); ++i)
        if (Renderer* renderer = newlyInvisible[i])
            renderer->NotifyInvisible();
    newlyInvisible.clear();
}

} // namespace engine
