#pragma once

#include "framework/core/GameInterfaces.h"
#include "games/flight/Base.h"
#include "records/Frame.h"

namespace games::planes {

/// Base of objects that fly from the right towards the player's craft. They are inactive until Play() is called, and
/// after they have left the screen. Their height is chosen relative to the target frame as it will be when they reach
/// the craft.
class Flyer : public flight::Base, public framework::core::IPoolable, public framework::core::IPlayable {
public:
    bool IsActive() const { return GetObject().IsActive(); }

protected:
    static records::Frame FrameOnArrival(float speed);
    /// Activates the object at the given height. Bob() can then move it up and down by up to maxAmplitude.
    void StartAt(float percent, float maxAmplitude);
    void Bob(float wave); ///< moves the object to its start height plus `wave` times its amplitude
    void StopOutside(); ///< calls Stop() if the object has left the screen
    /// Creates a copy of the effect in front of this object. The copy moves to the left.
    void LeaveEffect(engine::Object* effect) const;

private:
    float startY = 0;
    float amplitude = 0;

    BOOST_DESCRIBE_CLASS(Flyer, (Base), (), (), ())
};

} // namespace games::planes
