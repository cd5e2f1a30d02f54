#include "ui/shell/sensors/preparation/MiotraPreparationUIManager.h"

#include "cloud/content/ContentDataManager.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "training/DeviceManager.h"

namespace ui::shell {

using cloud::ContentDataManager;
using records::AppSite;

void MiotraPreparationUIManager::Setup() {
    const auto line = training::DeviceManager::Instance()->Type();
    const auto site = GetAppSite(line);
    engine::Log::Info(engine::Format("[MiotraPreparationUIManager][GetAppSiteId] appSiteId for {0} = {1}",
                                     engine::EnumName(line), site ? site->id : 0));
    appSiteLabel->GetObject().SetActive(site.has_value());
    appSiteVidePreviewTexture->GetObject().SetActive(site.has_value());
    videoClipKeyPath.clear();
    appSiteVidePreviewTextureCacheKey.clear();
    if (site)
        ShowAppSite(*site);
    SetInstructionVisible(true);
    contentTable->needsReposition = true;
    uiScrollView->ResetPosition();
}

/// Returns the place on the body where the user must put the sensor. Prefers the place that the selected training
/// method defines for this product line, then any place for this product line, then any other place.
std::optional<AppSite> MiotraPreparationUIManager::GetAppSite(records::EGameDeviceType line) {
    auto& content = *ContentDataManager::Instance();
    const auto& sites = content.AppSites();
    const auto method =
        training::DeviceManager::Instance()->DeviceTestEnabled() ? nullptr : content.GetSelectedMethodology();
    if (method) {
        auto own = std::ranges::find(method->appSites, line, &records::AppSitePerDevice::forType);
        if (own != method->appSites.end() && sites.contains(own->appSiteId))
            return sites.at(own->appSiteId);
    }
    if (auto any = content.FindFirstAppSiteForDevice(line))
        return any;
    engine::Log::Info("[MiotraPreparationUIManager][GetAppSite] Not found for device " + engine::EnumName(line) +
                      ", return first as default");
    return sites.empty() ? std::optional<AppSite>() : sites.begin()->second;
}

void MiotraPreparationUIManager::ShowAppSite(const AppSite& site) {
    appSiteLabel->SetTextKey(site.descId);
    appSiteVidePreviewTextureCacheKey = site.icId;
    appSiteVidePreviewTexture->SetTexture(ContentDataManager::Instance()->LoadRawFileTexture(*this, site.icId));
    appSiteVideStartBtn->SetActive(!site.videoDisabled);
    videoClipKeyPath = site.videoDisabled ? "" : site.videoId;
}

void MiotraPreparationUIManager::SetInstructionVisible(bool isVisible) {
    headerPanel->SetActive(isVisible);
    uiScrollView->GetObject().SetActive(isVisible);
}

void MiotraPreparationUIManager::OnStepChanged(Step step) {
    if (step == Step::Nothing)
        DisableVideo();
}

} // namespace ui::shell
