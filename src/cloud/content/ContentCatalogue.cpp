#include "cloud/content/ContentCatalogue.h"

#include "engine/core/Json.h"
#include "framework/ApplicationConstants.h"

#include <algorithm>

namespace cloud {

using framework::ApplicationConstants;

namespace {

template <class T>
T ReadFile(const ContentCatalogue::Texts& texts, const std::string& name) {
    const std::string& text = texts[name];
    try {
        return engine::ParseJson<T>(text);
    } catch (const engine::JsonError& error) {
        throw std::runtime_error(name + ": " + error.what());
    }
}

/// Returns true if `ids` contains the id. An empty list matches every id, and an id of -1 matches every list. Returns
/// false if `ids` is nullopt.
bool IdListMatches(const std::optional<std::vector<uint32_t>>& ids, int64_t id) {
    return ids && (ids->empty() || id == -1 || std::ranges::find(*ids, id) != ids->end());
}

} // namespace

ContentCatalogue ContentCatalogue::Read(const Texts& texts,
                                        const std::vector<records::EGameDeviceType>& availableDeviceTypes,
                                        const TrainingLocks& locks) {
    ContentCatalogue read;
    read.methodologes = std::make_shared<records::GroupMethodologesModel>(MethodListBuilder::Build(
        ReadFile<records::GroupArray>(texts, ApplicationConstants::JSON_FILE_GROUP).groups,
        ReadFile<records::MethodologyArray>(texts, ApplicationConstants::JSON_FILE_METHOD).methodologies,
        availableDeviceTypes, locks));
    read.frameDescs = ReadFile<records::FrameDescArray>(texts, ApplicationConstants::JSON_FILE_FRAME_DESC).frameDescs;
    for (const auto& site : ReadFile<records::AppSiteArray>(texts, ApplicationConstants::JSON_FILE_APP_SITE).appSites)
        if (!read.appSites.emplace(site.id, site).second)
            throw std::runtime_error("applicate.json: id " + std::to_string(site.id) + " appears twice");
    read.achieveDescs =
        ReadFile<records::AchieveDescArray>(texts, ApplicationConstants::JSON_FILE_ACHIEVE).achieveDescs;
    read.deviceWhiteListSettings =
        ReadFile<records::DeviceWhiteListSettings>(texts, ApplicationConstants::JSON_FILE_DEVICE_WHITELIST_SETTINGS);
    return read;
}

std::shared_ptr<const records::Methodology> ContentCatalogue::MethodAtOrFirst(int itemIndex, int methodIndex) const {
    if (!methodologes || itemIndex < 0 || itemIndex >= int(methodologes->methodologyItems.size()))
        return nullptr;
    const auto& methods = methodologes->methodologyItems[size_t(itemIndex)].methodology;
    if (methods.empty())
        return nullptr;
    const bool exists = methodIndex >= 0 && methodIndex < int(methods.size());
    return {methodologes, &methods[exists ? size_t(methodIndex) : 0]};
}

std::vector<records::AchieveDesc> ContentCatalogue::GetAchievement(int64_t gameId, int64_t methodId) const {
    std::vector<records::AchieveDesc> found;
    for (const auto& achievement : achieveDescs)
        if (IdListMatches(achievement.methodIds, methodId) && IdListMatches(achievement.gameIds, gameId))
            found.push_back(achievement);
    return found;
}

std::optional<records::AppSite> ContentCatalogue::FindFirstAppSiteForDevice(records::EGameDeviceType device) const {
    if (!methodologes)
        return std::nullopt;
    for (const auto& item : methodologes->methodologyItems)
        for (const auto& method : item.methodology) {
            const auto site = std::ranges::find(method.appSites, device, &records::AppSitePerDevice::forType);
            if (site == method.appSites.end())
                continue;
            const auto found = appSites.find(site->appSiteId);
            return found == appSites.end() ? std::nullopt : std::optional(found->second);
        }
    return std::nullopt;
}

} // namespace cloud
