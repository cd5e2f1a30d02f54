#pragma once

#include "engine/scene/Component.h"
#include "framework/core/GameInterfaces.h"

namespace framework::core {

/// A component that does its work only while it plays.
class Component : public engine::Component, public IPlayable {
public:
    bool PlayOnInit = false; ///< plays from its creation on
    bool IsPlaying = false;

    virtual void OnInit() = 0; ///< when it is created; overrides call PlayFromStart
    virtual void OnUpdate(float) {} ///< seconds, as the others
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
    void PlayFromStart() {
        if (PlayOnInit)
            Play();
    }

private:
    BOOST_DESCRIBE_CLASS(Component, (engine::Component), (PlayOnInit, Play, Stop), (), ())
};

} // namespace framework::core
