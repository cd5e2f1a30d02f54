#pragma once

#include "engine/core/Maths.h"
#include "engine/render/Renderer.h"
#include "games/defense/cast/TargetObserver.h"
#include "widgets/Widget.h"

namespace games::defense {

/// Base of effects that cover the screen for a moment. Their alpha follows effectCurve, which should change slowly, so
/// that nothing flashes. StartEffect() is ignored while the effect runs.
class Dimming : public engine::Component {
public:
    engine::Curve effectCurve; ///< alpha over time, both 0..1
    float effectTime = 1.5f; ///< seconds
    float alphaOffset = 0; ///< subtracted from the curve's value

    void StartEffect() { effectStarted = true; }
    void OnLateFrame(float seconds) override;

protected:
    virtual void SetAlpha(float alpha) = 0;

private:
    bool effectStarted = false;
    float currentTime = 0;

    BOOST_DESCRIBE_CLASS(Dimming, (Component), (effectCurve, effectTime, alphaOffset, StartEffect), (), ())
};

/// Covers the screen with the widget `image` when StartEffect() is called.
class EnemyAttackEffect : public Dimming {
public:
    engine::Ref<widgets::Widget> image;

protected:
    void SetAlpha(float alpha) override { image->SetAlpha(alpha); }

private:
    BOOST_DESCRIBE_CLASS(EnemyAttackEffect, (Dimming), (image), (), ())
};

/// Covers the screen with the mesh on its object whenever a group of enemies reaches the player.
class LightningEffect : public Dimming {
public:
    engine::Ref<TargetObserver> targetObserver;

    void OnFail() { StartEffect(); }
    void OnEnabled() override { targetObserver->OnEnemyHitTarget.AddOnce({this, &LightningEffect::OnFail}); }
    void OnDisabled() override {
        if (targetObserver)
            targetObserver->OnEnemyHitTarget.Remove({this, &LightningEffect::OnFail});
    }

protected:
    void SetAlpha(float alpha) override { Get<engine::Renderer>()->color.a = alpha; }

private:
    BOOST_DESCRIBE_CLASS(LightningEffect, (Dimming), (targetObserver), (), ())
};

} // namespace games::defense
