#include "cloud/login/RegionRestrictionsController.h"

#include "cloud/auth/AppleAuth.h"
#include "cloud/auth/FacebookAuth.h"
#include "framework/texts/SLocalizationManager.h"

namespace cloud {

using engine::Log::Info;
using framework::ApplicationSignals;

void RegionRestrictionsController::Init() {
    if (std::exchange(inited, true))
        return;
    ApplicationSignals::Instance().AppPause.Add({this, &RegionRestrictionsController::OnPauseApp});
    UpdateRestrictions();
    Info("[RegionRestrictionsController] Initialized");
}

void RegionRestrictionsController::UpdateRestrictions() {
    if (!inited)
        return;
    Info("[RegionRestrictionsController] UpdateRestrictions");
    const bool isRussian =
        framework::SLocalizationManager::Instance().CurrentLocalizationLanguage() == records::LocalizationLanguage::RU;
    FacebookAuth::IsFacebookAuthEnable = !isRussian || !facebookRuleEnabled;
    AppleAuth::IsAppleAuthForceDisabled = isRussian && appleRuleEnabled;
}

void RegionRestrictionsController::OnPauseApp(framework::AppStatus status) {
    if (status == framework::AppStatus::RUNNING)
        UpdateRestrictions();
}

void RegionRestrictionsController::OnDestroyed() {
    ApplicationSignals::Instance().AppPause.Remove({this, &RegionRestrictionsController::OnPauseApp});
    inited = false;
}

} // namespace cloud
