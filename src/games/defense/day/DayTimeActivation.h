#pragma once

#include "engine/scene/Object.h"
#include "games/defense/day/TimeController.h"

namespace games::defense {

class IActivateByTime {
public:
    virtual ~IActivateByTime() = default;
    engine::Event<> OnActivateTime; ///< raised in each frame of the activation period
};

class IDeactivateByTime {
public:
    virtual ~IDeactivateByTime() = default;
    engine::Event<> OnDeactivateTime;
};

/// Raises OnActivateTime around activationHour, and OnDeactivateTime around deactivationHour. Neither period extends
/// past midnight.
class DayTimeActivation : public engine::Component, public IActivateByTime, public IDeactivateByTime {
public:
    engine::Ref<IManageTime> managerTimeObject; ///< if null, the clock on this object is used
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
