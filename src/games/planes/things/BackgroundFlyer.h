#pragma once

#include "engine/sound/AudioSource.h"
#include "framework/core/ComponentMover.h"
#include "framework/core/GameInterfaces.h"
#include "games/flight/Base.h"

namespace games::planes {

/// Base class of objects that drift past in the background. Play() gives the object a random look and sound. A
/// ComponentMover on the same object moves it.
class BackgroundFlyer : public flight::Base, public framework::core::IPoolable, public framework::core::IPlayable {
public:
    std::vector<engine::Ref<engine::Object>> looks;
    std::vector<engine::AudioClip> sounds;
    float soundChance = 1; ///< probability that Play() also starts a sound

    void SetSpeed(float speed) { Mover().SetSpeed(speed); }
    void Play() override;
    void Stop() override;

protected:
    framework::core::ComponentMover& Mover() const { return *Get<framework::core::ComponentMover>(); }
    engine::AudioSource* Sound() const { return Get<engine::AudioSource>(); }
    void StopIfLeftOf(float x);

private:
    BOOST_DESCRIBE_CLASS(BackgroundFlyer, (Base), (looks, sounds, soundChance), (), ())
};

/// An object in the background of the balloon game, such as a cloud. The balloon can't collide with it.
/// ObstaclesManager sets the position where the object appears, and the x coordinate at which it disappears.
class ObstacleBase : public BackgroundFlyer {
public:
    /// If true, Play() sets the maxDistance of the object's sound to the object's z coordinate times
    /// AudioDistanceOnZMultiplier.
    bool setAudioDistanceOnPlay = false;
    float AudioDistanceOnZMultiplier = 1.4f;
    float volume = 1; ///< of the object's sound; may exceed 1, because the distance makes the sound quieter
    /// The object tilts up and down by half of these angles, in degrees.
    int rotateUp = 0, rotateDown = 0;

    void SetEndX(float x) { endX = x; }
    void Play() override;
    void OnGameTick(float seconds) override;

private:
    void UpdateRotate();
    void FadeSound(float seconds);

    float endX = 0;

    BOOST_DESCRIBE_CLASS(ObstacleBase, (BackgroundFlyer),
                         (setAudioDistanceOnPlay, AudioDistanceOnZMultiplier, volume, rotateUp, rotateDown), (), ())
};

/// A bird in the background. Another component must position it and call Play().
class Bird : public BackgroundFlyer {
public:
    void OnGameTick(float) override { StopIfLeftOf(-150); }

private:
    BOOST_DESCRIBE_CLASS(Bird, (BackgroundFlyer), (), (), ())
};

class Ufo : public BackgroundFlyer {
public:
    void OnGameTick(float) override { StopIfLeftOf(-300); }

private:
    BOOST_DESCRIBE_CLASS(Ufo, (BackgroundFlyer), (), (), ())
};

} // namespace games::planes
