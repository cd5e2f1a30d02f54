#pragma once

#include "framework/core/GameInterfaces.h"
#include "games/flight/Base.h"
#include "records/Frame.h"

namespace games::planes {

/// Base class of objects that fly from the right towards the player's craft. They are inactive before Play() and after
/// leaving the screen. Their height depends on the range that the player's value must reach when they arrive.
class Flyer : public flight::Base, public framework::core::IPoolable, public framework::core::IPlayable {
public:
    bool IsActive() const { return GetObject().IsActive(); }

protected:
    static records::Frame TargetFrameOnArrival(float speed);
    /// Activates the object outside the right edge of the screen. `percent` is its height: 0 is the bottom of the
    /// screen, 100 is just below the top. Also sets a random amplitude for SetHeightOnWave(), up to `maxAmplitude`
    /// world units.
    void StartAtHeight(float percent, float maxAmplitude);
    void SetHeightOnWave(float wave); ///< moves the object to its start height plus `wave` * `amplitude`
    void StopIfOffscreen();
    /// Creates a copy of the effect at this object's position, but nearer to the camera. The copy moves to the left.
    void SpawnEffect(engine::Object* effect) const;

private:
    float startY = 0;
    float amplitude = 0;

    BOOST_DESCRIBE_CLASS(Flyer, (Base), (), (), ())
};

} // namespace games::planes
