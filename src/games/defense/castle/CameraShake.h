#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/scene/Object.h"
#include "games/defense/castle/Events.h"

namespace games::defense {

/// Shakes its object, which holds the camera. The object's local x and y must be 0.
class CameraShake : public engine::Component {
public:
    engine::Routine Shake(float duration, float magnitudePos, float magnitudeRot) {
        auto& camera = GetTransform();
        const glm::vec3 place = camera.LocalPosition(), angles = camera.LocalEuler();
        const glm::quat rotation = camera.LocalRotation();
        auto draw = [](float maxOffset) { return engine::Random::Shared().Range(-1.f, 1.f) * maxOffset; };
        for (float elapsed = 0; elapsed < duration; elapsed += engine::Clock::Get().Delta()) {
            const float x = draw(magnitudePos), y = draw(magnitudePos);
            camera.SetLocalPosition({x, y, place.z});
            const float pitch = draw(magnitudeRot), yaw = draw(magnitudeRot);
            camera.SetLocalEuler({pitch, yaw, angles.z});
            co_await engine::NextFrame();
        }
        camera.SetLocalPosition(place);
        camera.SetLocalRotation(rotation);
    }

private:
    BOOST_DESCRIBE_CLASS(CameraShake, (Component), (), (), ())
};

/// Shakes the camera when the castle is hit. Further hits have no effect until the shaking ends.
class EventShaker : public engine::Component {
public:
    engine::Ref<defense::CameraShake> CameraShake;
    float magnitudePos = 0, magnitudeRot = 0;
    float duration = 0; ///< seconds
    engine::Ref<IHaveDestructionEvent> destoryEvent;

    void Shake() {
        if (!running.IsRunning())
            running = StartRoutine(CameraShake->Shake(duration, magnitudePos, magnitudeRot));
    }
    void OnStarted() override { destoryEvent->OnDestructionEvent.Add({this, &EventShaker::Shake}); }

private:
    engine::RoutineHandle running;

    BOOST_DESCRIBE_CLASS(EventShaker, (Component), (CameraShake, magnitudePos, magnitudeRot, duration, destoryEvent),
                         (), ())
};

} // namespace games::defense
