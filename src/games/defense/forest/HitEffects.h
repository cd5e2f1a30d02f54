#pragma once

#include "engine/render/ParticleSystem.h"
#include "games/defense/cast/HitEffect.h"

namespace games::defense {

// Effects of a spell that hits a group of enemies. The group stops during the effect. When the effect ends, the group
// is defeated and the player gains points. Pausing the game doesn't pause the effects.

/// Stops a group of enemies for `effectTime`.
class EnemyStunHitEffect : public HitEffect {
public:
    float effectTime = 1; ///< seconds

    engine::Routine StartEffect(engine::Ref<engine::Object> group) override;

protected:
    void StunEnemyGroup(engine::Object& group) const;
    static void ResumeEnemyGroup(const engine::Object* group);

private:
    BOOST_DESCRIBE_CLASS(EnemyStunHitEffect, (HitEffect), (effectTime), (), ())
};

/// Stops a group of enemies and whirls leaves around it.
class TornadoEffect : public EnemyStunHitEffect {
public:
    std::vector<engine::Ref<engine::ParticleSystem>> tornados;
    engine::Ref<engine::ParticleSystem> leaves;
    float scaleOffset = 1;

    engine::Routine StartEffect(engine::Ref<engine::Object> group) override;

private:
    BOOST_DESCRIBE_CLASS(TornadoEffect, (EnemyStunHitEffect), (tornados, leaves, scaleOffset), (), ())
};

class VineGrow;

/// Stops a group of enemies and makes vines grow around it.
class VineEffect : public EnemyStunHitEffect {
public:
    float scaleOffset = 1.3f;
    std::vector<engine::Ref<VineGrow>> vineComps;

    engine::Routine StartEffect(engine::Ref<engine::Object> group) override;

private:
    static constexpr float shrinkTime = 0.2f; ///< seconds that the vines take to shrink after the effect

    BOOST_DESCRIBE_CLASS(VineEffect, (EnemyStunHitEffect), (scaleOffset, vineComps), (), ())
};

/// Stops a group of enemies and encloses its first creature in a bubble.
class BubbleHitEffect : public EnemyStunHitEffect {
public:
    engine::Ref<engine::Object> bubbleModel;
    float scaleOffset = 1.3f;
    /// Higher values make the bubble grow faster. Its growth slows down as it approaches its final size.
    float scaleSpeed = 5;

    engine::Routine StartEffect(engine::Ref<engine::Object> group) override;
    void OnFrame(float seconds) override;

private:
    glm::vec3 finalScale{0};
    bool effectWorks = false;

    BOOST_DESCRIBE_CLASS(BubbleHitEffect, (EnemyStunHitEffect), (bubbleModel, scaleOffset, scaleSpeed), (), ())
};

/// Makes drops splash around a creature after its bubble has burst.
class BubbleAfterHitEffect : public engine::Component, public IEffectSizeChangeable {
public:
    engine::Ref<engine::ParticleSystem> splashes;

    void ChangeSize(glm::vec3 size) override {
        splashes->shapeRadius = std::max({size.x, size.y, size.z});
        splashes->Clear(); // removes the drops that were placed before the size was known
        splashes->Play();
    }

private:
    BOOST_DESCRIBE_CLASS(BubbleAfterHitEffect, (Component), (splashes), (), ())
};

} // namespace games::defense
