#pragma once

#include "engine/scene/Component.h"
#include "framework/core/GameInterfaces.h"

namespace framework::core {

/// A component that is updated only while `IsPlaying` is true.
class Component : public engine::Component, public IPlayable {
public:
    bool PlayOnInit = false; ///< if true, starts playing when created
    bool IsPlaying = false;

    virtual void OnInit() = 0; ///< called on creation; overrides must call ApplyPlayOnInit() to support PlayOnInit
    virtual void OnUpdate(float) {} ///< called every frame while playing, with the seconds since the last one
    virtual void OnLateUpdate(float) {}
    virtual void OnFixedUpdate(float) {}
    void Play() override { IsPlaying = true; }
    void Stop() override { IsPlaying = false; }

    void OnCreated() override { OnInit(); }
    void OnFrame(float seconds) override {
        if (IsPlaying)
            OnUpdate(seconds);
    }
    void OnLateFrame(float seconds) override {
        if (IsPlaying)
            OnLateUpdate(seconds);
    }
    void OnFixedStep(float seconds) override {
        if (IsPlaying)
            OnFixedUpdate(seconds);
    }

protected:
    void ApplyPlayOnInit() {
        if (PlayOnInit)
            Play();
    }

private:
    BOOST_DESCRIBE_CLASS(Component, (engine::Component), (PlayOnInit, Play, Stop), (), ())
};

} // namespace framework::core
