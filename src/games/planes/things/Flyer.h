#pragma once

#include "framework/core/GameInterfaces.h"
#include "games/flight/Base.h"
#include "records/Frame.h"

namespace games::planes {

/// Base of objects that fly from the right towards the craft. They are inactive until played, and after they have left
/// the screen. They choose their height by the target frame at the time when they will reach the craft.
class Flyer : public flight::Base, public framework::core::IPoolable, public framework::core::IPlayable {
public:
    bool IsActive() const { return GetObject().IsActive(); }

protected:
    static records::Frame FrameOnArrival(float speed);
    /// Activates it at this height. Bob() moves it by up to maxAmplitude.
    void StartAt(float percent, float maxAmplitude);
    void Bob(float wave); ///< -1 to 1
    void StopOutside(); ///< once it has left the screen
    /// Creates a copy of the effect at its position. The copy moves to the left.
    void LeaveEffect(engine::Object* effect) const;

private:
    float startY = 0;
    float amplitude = 0;

    BOOST_DESCRIBE_CLASS(Flyer, (Base), (), (), ())
};

} // namespace games::planes
