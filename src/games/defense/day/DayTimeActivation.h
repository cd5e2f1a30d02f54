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

/// Raises OnActivateTime in each frame while the time of day is close to activationHour, and OnDeactivateTime in each
/// frame while it is close to deactivationHour. These periods don't extend past midnight.
class DayTimeActivation : public engine::Component, public IActivateByTime, public IDeactivateByTime {
public:
    engine::Ref<IManageTime> managerTimeObject; ///< if null, uses the IManageTime component of this object
    float activationHour = 20, deactivationHour = 6;
    /// Length in hours of the period in which each event is raised. For example, if this is 1, OnActivateTime is raised
    /// from half an hour before activationHour until half an hour after it.
    float dempfireHour = 1;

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
