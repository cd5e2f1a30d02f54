#pragma once

#include "widgets/Image.h"
#include "widgets/Tween.h"

namespace widgets {

/// Moves its object. Positions are relative to the object's parent.
class TweenPosition : public Tween {
public:
    glm::vec3 from{0}, to{0};

protected:
    void Apply(float eased) override { GetTransform().SetLocalPosition(from + (to - from) * eased); }

private:
    BOOST_DESCRIBE_CLASS(TweenPosition, (Tween), (from, to), (), ())
};

/// Rotates its object. Angles are in degrees.
class TweenRotation : public Tween {
public:
    glm::vec3 from{0}, to{0};

protected:
    void Apply(float eased) override { GetTransform().SetLocalEuler(from + (to - from) * eased); }

private:
    BOOST_DESCRIBE_CLASS(TweenRotation, (Tween), (from, to), (), ())
};

class TweenScale : public Tween {
public:
    glm::vec3 from{1}, to{1};

protected:
    void Apply(float eased) override { GetTransform().SetLocalScale(from + (to - from) * eased); }

private:
    BOOST_DESCRIBE_CLASS(TweenScale, (Tween), (from, to), (), ())
};

/// Animates the alpha of the panel or widget on its object. This also fades the object's descendants.
class TweenAlpha : public Tween {
public:
    float from = 1, to = 1;

protected:
    void Apply(float eased) override;

private:
    BOOST_DESCRIBE_CLASS(TweenAlpha, (Tween), (from, to), (), ())
};

/// Animates the fill amount of the image on its object. If there is no image, does nothing, and Value() is 0.
class TweenFill : public Tween {
public:
    float from = 1, to = 1;

    float Value() const;
    void SetValue(float amount);
    void SetStartToCurrentValue() { from = Value(); }
    void SetEndToCurrentValue() { to = Value(); }

    /// Animates the image from its current fill amount to `fill`, or sets it at once if `duration` is 0.
    static TweenFill& Begin(engine::Object& object, float duration, float fill);

protected:
    void Apply(float eased) override { SetValue(from + engine::Clamp01(eased) * (to - from)); }

private:
    BOOST_DESCRIBE_CLASS(TweenFill, (Tween), (from, to), (), ())
};

using BasicSpriteUITweenFeel = TweenFill;

} // namespace widgets
