#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "game_host/feedback/FeedbackBinding.h"

namespace game_host {

// Each of these components changes another component on the same object, for example:
// <AudioSource clip="…" loop="true"/><FeedbackVolume source="RecentSuccess" to="0.6"/>

/// Changes the colour and the intensity of a light.
class FeedbackLight : public FeedbackBinding {
public:
    engine::Color fromColor{1}, toColor{1};
    float from = 0, to = 1; ///< intensity of the light

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackLight, (FeedbackBinding), (fromColor, toColor, from, to), (), ())
};

/// Changes the colour of a widget or a mesh. With the default colours, the object fades in as the player succeeds.
class FeedbackColor : public FeedbackBinding {
public:
    engine::Color from{1, 1, 1, 0}, to{1};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackColor, (FeedbackBinding), (from, to), (), ())
};

/// Changes the colour of a camera's background and haze.
class FeedbackHaze : public FeedbackBinding {
public:
    engine::Color from{1}, to{1};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackHaze, (FeedbackBinding), (from, to), (), ())
};

/// Changes the volume of an audio source.
class FeedbackVolume : public FeedbackBinding {
public:
    float from = 0, to = 1;

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackVolume, (FeedbackBinding), (from, to), (), ())
};

/// Moves the object between two local positions.
class FeedbackPlace : public FeedbackBinding {
public:
    glm::vec3 from{0}, to{0};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackPlace, (FeedbackBinding), (from, to), (), ())
};

/// Rotates the object between two local rotations.
class FeedbackTurn : public FeedbackBinding {
public:
    glm::vec3 from{0}, to{0}; ///< Euler angles in degrees

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackTurn, (FeedbackBinding), (from, to), (), ())
};

/// Changes the emission rate of a particle system, in particles per second.
class FeedbackParticles : public FeedbackBinding {
public:
    float from = 0, to = 10;

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackParticles, (FeedbackBinding), (from, to), (), ())
};

} // namespace game_host
