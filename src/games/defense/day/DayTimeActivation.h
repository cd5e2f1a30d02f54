#pragma once

#include "engine/scene/Object.h"
#include "games/defense/day/TimeController.h"

namespace games::defense {

class IActivateByTime {
public:
    virtual ~IActivateByTime() = default;
    engine::Event<> OnActivateTime; ///< raised in each frame while the time of day is close to the activation time
};

class IDeactivateByTime {
public:
    virtual ~IDeactivateByTime() = default;
    engine::Event<> OnDeactivateTime;
};

/// Defines two periods of the day, with activationHour and deactivationHour in the middle. Raises OnActivateTime in
/// each frame of the first period, and OnDeactivateTime in each frame of the second. Periods don't extend past
/// midnight.
class DayTimeActivation : public engine::Component, public IActivateByTime, public IDeactivateByTime {
public:
    engine::Ref<IManageTime> managerTimeObject; ///< if null, uses the IManageTime component of this object
    float activationHour = 20, deactivationHour = 6;
    float dempfireHour = 1; ///< length of each period in hours

    void OnStarted() override {
        if (!managerTimeObject)
            managerTimeObject = Get<IManageTime>();
    }
    void OnFrame(float) override {
        const double now = managerTimeObject->HourOfDay();
        if (std::abs(now - activationHour) <= dempfireHour / 2)
            OnActivateTime();
        if (std::abs(now - deactivationHour) <= dempfireHour / 2)
            OnDeactivateTime();
    }

private:
    BOOST_DESCRIBE_CLASS(DayTimeActivation, (Component),
                         (managerTimeObject, activationHour, deactivationHour, dempfireHour), (), ())
};

} // namespace games::defense
