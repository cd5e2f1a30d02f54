#pragma once

#include "engine/core/Clock.h"
#include "engine/scene/Object.h"
#include "framework/core/Component.h"
#include "framework/core/RotateAxis.h"

namespace framework::core {

/// Rotates its object about a world axis while `IsPlaying` is true.
class ComponentRotateByAxis : public Component {
public:
    core::RotateAxis RotationAxis = core::RotateAxis::None;
    float Speed = 10; ///< degrees per second

    void OnInit() override { ApplyPlayOnInit(); }
    void OnUpdate(float seconds) override { GetTransform().RotateWorld(DirectionOf(RotationAxis), Speed * seconds); }

private:
    BOOST_DESCRIBE_CLASS(ComponentRotateByAxis, (Component), (RotationAxis, Speed), (), ())
};

/// Rotates its object about the local x, y or z axis while enabled.
class ComponentRotator : public engine::Component {
public:
    core::RotateAxis RotationAxis = core::RotateAxis::None;
    float Speed = 10; ///< degrees per second

    void OnFrame(float seconds) override { GetTransform().RotateLocal(DirectionOf(RotationAxis), Speed * seconds); }

private:
    BOOST_DESCRIBE_CLASS(ComponentRotator, (engine::Component), (RotationAxis, Speed), (), ())
};

/// Rotates its object about any local axis while enabled.
class RotatingScript : public engine::Component {
public:
    float xRotation = 0, yRotation = 0, zRotation = 0; ///< direction of the rotation axis
    float SpeedRotation = 5; ///< degrees per 1/60 of a second

    void OnFrame(float seconds) override {
        const glm::vec3 axis(xRotation, yRotation, zRotation);
        if (axis != glm::vec3(0))
            GetTransform().RotateLocal(axis, SpeedRotation * engine::Clock::Frames(seconds));
    }

private:
    BOOST_DESCRIBE_CLASS(RotatingScript, (engine::Component), (xRotation, yRotation, zRotation, SpeedRotation), (), ())
};

} // namespace framework::core
