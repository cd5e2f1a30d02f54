#pragma once

#include "widgets/Image.h"
#include "widgets/Tween.h"

namespace widgets {

/// Moves its object, in its parent's units.
class TweenPosition : public Tween {
public:
    glm::vec3 from{0}, to{0};

protected:
    void Apply(float eased) override { GetTransform().SetLocalPosition(from + (to - from) * eased); }

private:
    BOOST_DESCRIBE_CLASS(TweenPosition, (Tween), (from, to), (), ())
};

/// Turns it, in degrees.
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

/// Fades its widget and all below.
class TweenAlpha : public Tween {
public:
    float from = 1, to = 1;

protected:
    void Apply(float eased) override;

private:
    BOOST_DESCRIBE_CLASS(TweenAlpha, (Tween), (from, to), (), ())
};

/// Fills the image on its object; without one it reads 0 and does nothing.
class TweenFill : public Tween {
public:
    float from = 1, to = 1;

    float Value() const;
    void SetValue(float amount);
    void SetStartToCurrentValue() { from = Value(); }
    void SetEndToCurrentValue() { to = Value(); }

    /// Fills the object's image from where it is; at once when there is no time to take.
    static TweenFill& Begin(engine::Object& object, float duration, float fill);

protected:
    void Apply(float eased) override { SetValue(from + engine::Clamp01(eased) * (to - from)); }

private:
    BOOST_DESCRIBE_CLASS(TweenFill, (Tween), (from, to), (), ())
};

/// The fill tween's name in scenes.
using BasicSpriteUITweenFeel = TweenFill;

} // namespace widgets
