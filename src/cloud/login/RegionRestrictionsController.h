#pragma once

#include "engine/scene/Component.h"
#include "framework/ApplicationSignals.h"

namespace cloud {

/// Which ways to sign in may be offered, by the language of the interface. It looks again whenever the application
/// comes back to the person.
class RegionRestrictionsController : public engine::Component {
public:
    bool facebookRuleEnabled = false; ///< no Facebook in Russian
    bool appleRuleEnabled = false;

    void Init(); ///< at start-up; does nothing a second time
    void UpdateRestrictions(); ///< does nothing before Init
    void OnPauseApp(framework::AppStatus status);

    void OnDestroyed() override;

private:
    bool inited = false;

    BOOST_DESCRIBE_CLASS(RegionRestrictionsController, (Component), (facebookRuleEnabled, appleRuleEnabled), (), ())
};

} // namespace cloud
