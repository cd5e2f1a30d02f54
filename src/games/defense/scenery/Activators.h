#pragma once

#include "engine/core/Random.h"
#include "engine/host/Input.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Activates a random child object, but never the last one, unless it is the only child.
class ActivateRandomChild : public engine::Component {
public:
    void OnCreated() override {
        const int count = int(GetObject().ChildCount());
        if (count > 0)
            GetObject().Child(size_t(engine::Random::Shared().Range(0, count - 1))).SetActive(true);
    }

private:
    BOOST_DESCRIBE_CLASS(ActivateRandomChild, (Component), (), (), ())
};

/// Shows an object when `touchCount` fingers tap the screen, and hides it at the next such tap.
class ActivatorOnTap : public engine::Component {
public:
    engine::Ref<engine::Object> activeGameObject;
    int touchCount = 1;

    void OnStarted() override { activeGameObject->SetActive(active); }
    void OnFrame(float) override {
        const auto& touches = engine::Input::Get().Touches();
        if (touches.empty() || int(touches.size()) != touchCount || !activeGameObject)
            return;
        const auto phase = touches.front().phase;
        if (phase != engine::TouchPhase::Ended && phase != engine::TouchPhase::Cancelled)
            return;
        active = !active;
        activeGameObject->SetActive(active);
    }

private:
    bool active = false;

    BOOST_DESCRIBE_CLASS(ActivatorOnTap, (Component), (activeGameObject, touchCount), (), (active))
};

} // namespace games::defense
