#include "games/defense/day/ActivateByTime.h"

namespace games::defense {

void ActivateByTime::OnCreated() {
    if (!iIctivationByTime)
        iIctivationByTime = Get<IActivateByTime>();
    if (!iDeactivationByTime)
        iDeactivationByTime = Get<IDeactivateByTime>();
}

void ActivateByTime::OnEnabled() {
    iIctivationByTime->OnActivateTime.AddUnique({this, &ActivateByTime::OnActivate});
    iDeactivationByTime->OnDeactivateTime.AddUnique({this, &ActivateByTime::OnDeactivate});
}

void ActivateByTime::OnDisabled() {
    if (iIctivationByTime)
        iIctivationByTime->OnActivateTime.Remove({this, &ActivateByTime::OnActivate});
    if (iDeactivationByTime)
        iDeactivationByTime->OnDeactivateTime.Remove({this, &ActivateByTime::OnDeactivate});
}

} // namespace games::defense
