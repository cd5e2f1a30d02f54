#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "game_host/mirror/MirrorBinding.h"

namespace game_host {

// Each binds what stands on its own object: <AudioSource clip="…" loop="true"/><MirrorVolume source="Flow" to="0.6"/>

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

/// Tint of a mesh, or of a widget; its alpha makes a glow.
class MirrorColor : public MirrorBinding {
public:
    engine::Color from{1, 1, 1, 0}, to{1};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(MirrorColor, (MirrorBinding), (from, to), (), ())
};

/// Colour of a camera's background, which is the haze's too.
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

/// Where it stands in its parent: what comes nearer, or opens.
class MirrorPlace : public MirrorBinding {
public:
    glm::vec3 from{0}, to{0};

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(MirrorPlace, (MirrorBinding), (from, to), (), ())
};

/// How it is turned: what opens.
class MirrorTurn : public MirrorBinding {
public:
    glm::vec3 from{0}, to{0}; ///< degrees

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(MirrorTurn, (MirrorBinding), (from, to), (), ())
};

/// How many particles come a second.
class MirrorParticles : public MirrorBinding {
public:
    float from = 0, to = 10;

protected:
    void Apply(float part) override;

private:
    BOOST_DESCRIBE_CLASS(MirrorParticles, (MirrorBinding), (from, to), (), ())
};

} // namespace game_host
