#pragma once

#include "engine/sound/AudioSource.h"
#include "framework/core/ComponentMover.h"
#include "framework/core/GameInterfaces.h"
#include "games/flight/Base.h"

namespace games::planes {

/// Base of what only drifts past, with one of several looks and sounds each time. Its own mover carries it.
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

/// One of the aerostat's sky. The obstacles manager places it and tells where it ends.
class ObstacleBase : public BackgroundFlyer {
public:
    bool setAudioDistanceOnPlay = false; ///< what is farther away is also heard from farther away
    float AudioDistanceOnZMultiplier = 1.4f;
    int rotateUp = 0, rotateDown = 0; ///< it tilts by half as many degrees

    void SetEndX(float x) { endX = x; }
    void Play() override;
    void OnGameFrame(float) override;

private:
    void UpdateRotate();

    float endX = 0;

    BOOST_DESCRIBE_CLASS(ObstacleBase, (BackgroundFlyer),
                         (setAudioDistanceOnPlay, AudioDistanceOnZMultiplier, rotateUp, rotateDown), (), ())
};

/// For scenes that place and play their own.
class Bird : public BackgroundFlyer {
public:
    void OnGameFrame(float) override { StopLeftOf(-150); }

private:
    BOOST_DESCRIBE_CLASS(Bird, (BackgroundFlyer), (), (), ())
};

class Ufo : public BackgroundFlyer {
public:
    void OnGameFrame(float) override { StopLeftOf(-300); }

private:
    BOOST_DESCRIBE_CLASS(Ufo, (BackgroundFlyer), (), (), ())
};

} // namespace games::planes
