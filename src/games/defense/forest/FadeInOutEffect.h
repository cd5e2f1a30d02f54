#pragma once

#include "engine/core/Maths.h"
#include "engine/render/Renderer.h"
#include "games/defense/cast/TargetObserver.h"
#include "widgets/Widget.h"

namespace games::defense {

/// Base class for effects that fade an image or a mesh in and out once. The alpha value follows effectCurve, which
/// should change slowly, so that nothing flashes. StartEffect() is ignored while the effect runs.
class FadeInOutEffect : public engine::Component {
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

    BOOST_DESCRIBE_CLASS(FadeInOutEffect, (Component), (effectCurve, effectTime, alphaOffset, StartEffect), (), ())
};

/// Briefly covers the screen with the `image` widget when StartEffect() is called.
class EnemyAttackEffect : public FadeInOutEffect {
public:
    engine::Ref<widgets::Widget> image;

protected:
    void SetAlpha(float alpha) override { image->SetAlpha(alpha); }

private:
    BOOST_DESCRIBE_CLASS(EnemyAttackEffect, (FadeInOutEffect), (image), (), ())
};

/// Fades the mesh on this object in and out whenever a group of enemies reaches the player. Despite the name, the mesh
/// isn't a flash of lightning, but a shadow on the ground.
class LightningEffect : public FadeInOutEffect {
public:
    engine::Ref<TargetObserver> targetObserver;

    void OnFail() { StartEffect(); }
    void OnEnabled() override { targetObserver->OnEnemyHitTarget.AddUnique({this, &LightningEffect::OnFail}); }
    void OnDisabled() override {
        if (targetObserver)
            targetObserver->OnEnemyHitTarget.Remove({this, &LightningEffect::OnFail});
    }

protected:
    void SetAlpha(float alpha) override { Get<engine::Renderer>()->color.a = alpha; }

private:
    BOOST_DESCRIBE_CLASS(LightningEffect, (FadeInOutEffect), (targetObserver), (), ())
};

} // namespace games::defense
