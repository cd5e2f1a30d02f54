#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "game_host/core/GameComponent.h"
#include "games/defense/cast/IDetectorEnemy.h"
#include "games/defense/enemies/Target.h"

namespace games::defense {

/// When the detector reports a group of enemies, moves this object to the group, and plays the object's particle effect
/// and sound. Ignores defeated groups, and all groups while the game is paused or a sensor isn't ready.
class TargetDetectedEffect : public game_host::GameComponent {
public:
    engine::Ref<IDetectorEnemy> detector;
    glm::vec3 offset{0}; ///< position of the effect relative to the group of enemies

    void OnEnabled() override { detector->OnTargetDetection.AddUnique({this, &TargetDetectedEffect::Show}); }
    void OnDisabled() override {
        if (detector)
            detector->OnTargetDetection.Remove({this, &TargetDetectedEffect::Show});
    }

private:
    void Show(engine::Object* group) {
        if (!group || group->Get<Target>()->IsDead() || !IsInGame() || !Status().IsDevicesReady())
            return;
        GetTransform().SetPosition(group->transform.Position() + offset);
        if (auto* particles = Get<engine::ParticleSystem>(); particles && !particles->IsPlaying())
            particles->Play();
        if (auto* sound = Get<engine::AudioSource>(); sound && !sound->IsPlaying())
            sound->Play();
    }

    BOOST_DESCRIBE_CLASS(TargetDetectedEffect, (GameComponent), (detector, offset), (), ())
};

} // namespace games::defense
