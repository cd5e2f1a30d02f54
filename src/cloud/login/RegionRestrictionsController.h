#pragma once

#include "engine/scene/Component.h"
#include "framework/ApplicationSignals.h"

namespace cloud {

/// Can disable some sign-in methods while the interface language is Russian. Checks the language again whenever the
/// application resumes.
class RegionRestrictionsController : public engine::Component {
public:
    bool facebookRuleEnabled = false; ///< if true, disables FacebookAuth when the language is Russian
    bool appleRuleEnabled = false;

    void Init(); ///< call at start-up; later calls do nothing
    void UpdateRestrictions(); ///< does nothing before Init()
    void OnPauseApp(framework::AppStatus status);

    void OnDestroyed() override;

private:
    bool inited = false;

    BOOST_DESCRIBE_CLASS(RegionRestrictionsController, (Component), (facebookRuleEnabled, appleRuleEnabled), (), ())
};

} // namespace cloud
