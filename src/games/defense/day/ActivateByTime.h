#pragma once

#include "engine/render/Light.h"
#include "engine/sound/AudioSource.h"
#include "games/defense/day/DayTimeActivation.h"

namespace games::defense {

/// Base class of components that turn an object, a light or a sound on and off at certain times of the game's day.
class ActivateByTime : public engine::Component {
public:
    /// The components that raise OnActivateTime and OnDeactivateTime. If a reference is null, the component on this
    /// object is used.
    engine::Ref<IActivateByTime> iIctivationByTime;
    engine::Ref<IDeactivateByTime> iDeactivationByTime;

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    virtual void OnDeactivate() = 0;
    virtual void OnActivate() = 0;

private:
    BOOST_DESCRIBE_CLASS(ActivateByTime, (Component), (iIctivationByTime, iDeactivationByTime), (), ())
};

class ActivateGOByTime : public ActivateByTime {
public:
    engine::Ref<engine::Object> go;

protected:
    void OnActivate() override { go->SetActive(true); }
    void OnDeactivate() override { go->SetActive(false); }

private:
    BOOST_DESCRIBE_CLASS(ActivateGOByTime, (ActivateByTime), (go), (), ())
};

class ActivateLightByTime : public ActivateByTime {
public:
    engine::Ref<engine::Light> lightComponent; ///< if null, the Light on this object is used

protected:
    void OnActivate() override { Switch(true); }
    void OnDeactivate() override { Switch(false); }

private:
    void Switch(bool on) { (lightComponent ? lightComponent.Get() : Get<engine::Light>())->SetEnabled(on); }

    BOOST_DESCRIBE_CLASS(ActivateLightByTime, (ActivateByTime), (lightComponent), (), ())
};

class ActivateAudioByTime : public ActivateByTime {
public:
    engine::Ref<engine::AudioSource> audioSource; ///< if null, the AudioSource on this object is used

protected:
    void OnActivate() override {
        if (auto* source = Source(); source && !source->IsPlaying())
            source->Play();
    }
    void OnDeactivate() override {
        if (auto* source = Source())
            source->Stop();
    }

private:
    engine::AudioSource* Source() const { return audioSource ? audioSource.Get() : Get<engine::AudioSource>(); }

    BOOST_DESCRIBE_CLASS(ActivateAudioByTime, (ActivateByTime), (audioSource), (), ())
};

} // namespace games::defense
