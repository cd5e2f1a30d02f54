#pragma once

#include "engine/sound/AudioSource.h"
#include "framework/core/ComponentMover.h"
#include "framework/core/GameInterfaces.h"
#include "games/flight/Base.h"

namespace games::planes {

/// Base of background objects that drift past. Each time, they get a random look and sound. A ComponentMover on the
/// same object moves them.
class BackgroundFlyer : public flight::Base, public framework::core::IPoolable, public framework::core::IPlayable {
public:
    std::vector<engine::Ref<engine::Object>> looks;
    std::vector<engine::AudioClip> sounds;

    void SetSpeed(float speed) { Mover().SetSpeed(speed); }
    void Play() override;
    void Stop() override;

protected:
    framework::core::ComponentMover& Mover() const { return *Get<framework::core::ComponentMover>(); }
    engine::AudioSource* Sound() const { return Get<engine::AudioSource>(); }
    void StopLeftOf(float x);

private:
    BOOST_DESCRIBE_CLASS(BackgroundFlyer, (Base), (looks, sounds), (), ())
};

/// A background object in the aerostat's sky. ObstaclesManager sets where it starts and ends.
class ObstacleBase : public BackgroundFlyer {
public:
    bool setAudioDistanceOnPlay = false; ///< if true, distant objects are audible from farther away
    float AudioDistanceOnZMultiplier = 1.4f;
    int rotateUp = 0, rotateDown = 0; ///< the object tilts up and down by half as many degrees

    void SetEndX(float x) { endX = x; }
    void Play() override;
    void OnGameTick(float) override;

private:
    void UpdateRotate();

    float endX = 0;

    BOOST_DESCRIBE_CLASS(ObstacleBase, (BackgroundFlyer),
                         (setAudioDistanceOnPlay, AudioDistanceOnZMultiplier, rotateUp, rotateDown), (), ())
};

/// A bird in the background. The scene must position it and call Play().
class Bird : public BackgroundFlyer {
public:
    void OnGameTick(float) override { StopLeftOf(-150); }

private:
    BOOST_DESCRIBE_CLASS(Bird, (BackgroundFlyer), (), (), ())
};

class Ufo : public BackgroundFlyer {
public:
    void OnGameTick(float) override { StopLeftOf(-300); }

private:
    BOOST_DESCRIBE_CLASS(Ufo, (BackgroundFlyer), (), (), ())
};

} // namespace games::planes
