#include "engine/render/Stage.h"

#include "engine/core/Log.h"
#include "engine/render/Camera.h"
#include "engine/render/Visual.h"

namespace engine {

/// Never destroyed, because components unregister from it until the program ends.
Stage& Stage::Get() {
    static Stage& stage = *new Stage;
    return stage;
}

Stage::Stage() {
    World::Get().onAnimate.Add({this, &Stage::Animate});
    World::Get().onDraw.Add({this, &Stage::Look});
}

void Stage::Animate(float seconds) {
    animated.ForEach([=](Animated& each) { Guarded("Animation", [&] { each.Animate(seconds); }); });
}

void Stage::Look() {
    visuals.ForEach([](Visual& visual) { visual.isSeen = false; });
    cameras.ForEach([&](Camera& camera) {
        CameraView view = camera.View();
        visuals.ForEach([&](Visual& visual) { visual.isSeen = visual.isSeen || view.Sees(visual); });
    });
    isAnythingSeen = false;
    visuals.ForEach([&](Visual& visual) {
        isAnythingSeen |= visual.isSeen;
        if (visual.wasSeen && !visual.isSeen)
            lost.emplace_back(&visual);
        visual.wasSeen = visual.isSeen;
    });
    for (size_t i = 0; i < lost.size(); ++i)
        if (Visual* visual = lost[i])
            visual->TellInvisible();
    lost.clear();
}

} // namespace engine
