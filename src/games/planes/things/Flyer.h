#pragma once

#include "framework/core/GameInterfaces.h"
#include "games/flight/Base.h"
#include "records/Frame.h"

namespace games::planes {

/// Base of what comes from the right for the craft to meet. Waits switched off until it is played, and again once it
/// has left the screen. It chooses its height by the frame that will be there when it reaches the craft.
class Flyer : public flight::Base, public framework::core::IPoolable, public framework::core::IPlayable {
public:
    bool IsActive() const { return GetObject().IsActive(); }

protected:
    static records::Frame FrameOnArrival(float speed);
    void StartAt(float percent, float maxAmplitude); ///< begins to fly there; it will bob by up to that much
    void Bob(float wave); ///< -1 to 1
    void StopOutside(); ///< once it has left the screen
    void LeaveEffect(engine::Object* effect) const; ///< a copy that stays behind in its place

private:
    float startY = 0;
    float amplitude = 0;

    BOOST_DESCRIBE_CLASS(Flyer, (Base), (), (), ())
};

} // namespace games::planes
