#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "game_host/mirror/MirrorBinding.h"

namespace game_host {

// Each of these changes another component of its own object:
// <AudioSource clip="…" loop="true"/><MirrorVolume source="Flow" to="0.6"/>

/// Colour and strength of a light.
class MirrorLight : public MirrorBinding {
public:
    engine::Color fromColor{1}, toColor{1};
    float from = 0, to = 1; ///< intensity

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(MirrorLight, (MirrorBinding), (fromColor, toColor, from, to), (), ())
};

/// Tint of a mesh or a widget. By default, fades it in.
class MirrorColor : public MirrorBinding {
public:
    engine::Color from{1, 1, 1, 0}, to{1};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(MirrorColor, (MirrorBinding), (from, to), (), ())
};

/// Colour of a camera's background and haze.
class MirrorHaze : public MirrorBinding {
public:
    engine::Color from{1}, to{1};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(MirrorHaze, (MirrorBinding), (from, to), (), ())
};

/// Volume of a sound.
class MirrorVolume : public MirrorBinding {
public:
    float from = 0, to = 1;

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(MirrorVolume, (MirrorBinding), (from, to), (), ())
};

/// Local position of the object.
class MirrorPlace : public MirrorBinding {
public:
    glm::vec3 from{0}, to{0};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(MirrorPlace, (MirrorBinding), (from, to), (), ())
};

/// Local rotation of the object.
class MirrorTurn : public MirrorBinding {
public:
    glm::vec3 from{0}, to{0}; ///< degrees

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(MirrorTurn, (MirrorBinding), (from, to), (), ())
};

/// Number of new particles per second.
class MirrorParticles : public MirrorBinding {
public:
    float from = 0, to = 10;

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(MirrorParticles, (MirrorBinding), (from, to), (), ())
};

} // namespace game_host
