#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "game_host/feedback/FeedbackBinding.h"

namespace game_host {

// Each of these components gradually changes a property of its object, or of another component on it, from `from` to
// `to` as the player performs better. `source` selects how the player's performance is measured. For example:
// <AudioSource clip="…" loop="true"/><FeedbackVolume source="RecentSuccess" to="0.6"/>

/// Changes a light gradually as the player performs better: its colour from `fromColor` to `toColor`, and its intensity
/// from `from` to `to`.
class FeedbackLight : public FeedbackBinding {
public:
    engine::Color fromColor{1}, toColor{1};
    float from = 0, to = 1;

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackLight, (FeedbackBinding), (fromColor, toColor, from, to), (), ())
};

/// Changes the colour of a widget or a mesh from `from` to `to` as the player performs better. By default, the object
/// fades in.
class FeedbackColor : public FeedbackBinding {
public:
    engine::Color from{1, 1, 1, 0}, to{1};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackColor, (FeedbackBinding), (from, to), (), ())
};

/// Changes the colour of a camera's background and haze from `from` to `to` as the player performs better.
class FeedbackHaze : public FeedbackBinding {
public:
    engine::Color from{1}, to{1};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackHaze, (FeedbackBinding), (from, to), (), ())
};

/// Changes the volume of an audio source from `from` to `to` as the player performs better.
class FeedbackVolume : public FeedbackBinding {
public:
    float from = 0, to = 1;

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackVolume, (FeedbackBinding), (from, to), (), ())
};

/// Moves the object from the local position `from` to the local position `to` as the player performs better.
class FeedbackPosition : public FeedbackBinding {
public:
    glm::vec3 from{0}, to{0};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackPosition, (FeedbackBinding), (from, to), (), ())
};

/// Rotates the object from the local rotation `from` to the local rotation `to` as the player performs better.
class FeedbackRotation : public FeedbackBinding {
public:
    glm::vec3 from{0}, to{0}; ///< Euler angles in degrees

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackRotation, (FeedbackBinding), (from, to), (), ())
};

/// Changes the emission rate of a particle system from `from` to `to` as the player performs better.
class FeedbackParticles : public FeedbackBinding {
public:
    float from = 0, to = 10; ///< particles per second

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackParticles, (FeedbackBinding), (from, to), (), ())
};

} // namespace game_host
