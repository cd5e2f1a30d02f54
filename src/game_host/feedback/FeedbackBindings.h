#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "game_host/feedback/FeedbackBinding.h"

namespace game_host {

// Each of these changes another component of its own object:
// <AudioSource clip="…" loop="true"/><FeedbackVolume source="RecentSuccess" to="0.6"/>

/// Colour and strength of a light.
class FeedbackLight : public FeedbackBinding {
public:
    engine::Color fromColor{1}, toColor{1};
    float from = 0, to = 1; ///< intensity

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackLight, (FeedbackBinding), (fromColor, toColor, from, to), (), ())
};

/// Tint of a mesh or a widget. By default, fades it in.
class FeedbackColor : public FeedbackBinding {
public:
    engine::Color from{1, 1, 1, 0}, to{1};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackColor, (FeedbackBinding), (from, to), (), ())
};

/// Colour of a camera's background and haze.
class FeedbackHaze : public FeedbackBinding {
public:
    engine::Color from{1}, to{1};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackHaze, (FeedbackBinding), (from, to), (), ())
};

/// Volume of a sound.
class FeedbackVolume : public FeedbackBinding {
public:
    float from = 0, to = 1;

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackVolume, (FeedbackBinding), (from, to), (), ())
};

/// Local position of the object.
class FeedbackPlace : public FeedbackBinding {
public:
    glm::vec3 from{0}, to{0};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackPlace, (FeedbackBinding), (from, to), (), ())
};

/// Local rotation of the object.
class FeedbackTurn : public FeedbackBinding {
public:
    glm::vec3 from{0}, to{0}; ///< degrees

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackTurn, (FeedbackBinding), (from, to), (), ())
};

/// Number of new particles per second.
class FeedbackParticles : public FeedbackBinding {
public:
    float from = 0, to = 10;

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(FeedbackParticles, (FeedbackBinding), (from, to), (), ())
};

} // namespace game_host
