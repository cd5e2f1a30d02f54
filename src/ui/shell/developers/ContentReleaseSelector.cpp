#include "ui/shell/developers/ContentReleaseSelector.h"

#include "cloud/content/ContentDataManager.h"
#include "cloud/PersistentDataManager.h"
#include "framework/ApplicationConstants.h"
#include "framework/screens/GameLoadUtil.h"

namespace ui::shell {

using cloud::PersistentDataManager;

void ContentReleaseSelector::Show() {
    cloud::ContentDataManager::RefreshContentReleaseVersions({this, &ContentReleaseSelector::OnReleases});
}

void ContentReleaseSelector::Hide() {
    contentReleases.reset();
    dialogGO->SetActive(false);
}

void ContentReleaseSelector::OnReleases(const Releases& names) {
    if (!names)
        return;
    contentReleases = names;
    inputField->SetValueSilently(PersistentDataManager::ForcedContentRelease());
    RenderList();
    dialogGO->SetActive(true);
    inputField->Select();
}

void ContentReleaseSelector::RenderList() {
    const std::string forced = PersistentDataManager::ForcedContentRelease();
    std::string text;
    for (const std::string& name : contentReleases.value_or(std::vector<std::string>()))
        if (name != selectedVersion && name != forced)
            text += "`" + name + "`\n";
    releasesLabel->text = text;
}

/// Selects a release if it is in the list and has a valid name. The name must be valid because it becomes part of URLs
/// and paths.
void ContentReleaseSelector::Select(const std::string& value) {
    const bool isListed = contentReleases && std::ranges::count(*contentReleases, value) > 0;
    if (isListed && framework::ApplicationConstants::IsValidContentReleaseName(value)) {
        selectedVersion = value;
        return RenderList();
    }
    selectedVersion.clear();
    inputField->SetValueSilently("");
    engine::Log::Error("[ContentReleaseSelector][WriteCfgAndQuit()] Invalid content release version!");
}

void ContentReleaseSelector::OnApplyClick() {
    Select(inputField->Value());
    if (!selectedVersion.empty())
        WriteCfgAndQuit(selectedVersion);
}

void ContentReleaseSelector::WriteCfgAndQuit(const std::string& release) {
    PersistentDataManager::Instance()->CleanData();
    cloud::ContentDataManager::Instance()->CleanRuntimeCache(true);
    engine::Log::Error("[WriteCfgAndQuit] TODO: cleanup content data");
    PersistentDataManager::SetForcedContentRelease(release);
    framework::GameLoadUtil::CloseApp();
}

} // namespace ui::shell
