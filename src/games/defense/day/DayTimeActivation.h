#pragma once

#include "engine/scene/Object.h"
#include "games/defense/day/TimeController.h"

namespace games::defense {

class IActivateByTime {
public:
    virtual ~IActivateByTime() = default;
    engine::Event<> OnActivateTime; ///< in each frame of its time
};

class IDeactivateByTime {
public:
    virtual ~IDeactivateByTime() = default;
    engine::Event<> OnDeactivateTime;
};

/// Tells when it is time to switch things on and off: around two hours of the day. Neither time reaches past midnight.
class DayTimeActivation : public engine::Component, public IActivateByTime, public IDeactivateByTime {
public:
    engine::Ref<IManageTime> managerTimeObject; ///< none: on this object
    float activationHour = 20, deactivationHour = 6;
    float dempfireHour = 1; ///< how long each of the two times lasts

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
