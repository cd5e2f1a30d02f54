#include "cloud/content/VersionDownloader.h"

#include "cloud/content/ContentStore.h"
#include "cloud/WebRequestManager.h"
#include "engine/core/Json.h"
#include "framework/ApplicationConstants.h"
#include "framework/KeyPath.h"

namespace cloud {

namespace Log = engine::Log;
using framework::ApplicationConstants;

namespace {

std::optional<std::vector<std::string>> ReadReleases(const engine::WebRequest& request) {
    if (!request.IsSuccess()) {
        const std::string kind = request.IsHttpError() ? "isHttpError" : "isNetworkError";
        Log::Error("[ContentDataManager][RefreshVersions()] " + kind + ", error: '" + request.Error() + "' (url " +
                   request.Url() + ").");
        return std::nullopt;
    }
    std::optional<std::vector<std::string>> releases;
    engine::RunGuarded("[ContentDataManager][RefreshVersions()] can't read the list", [&] {
        releases = engine::ParseJson<records::ContentReleases>(request.Text()).contentVersions;
        std::erase_if(*releases, [](const std::string& name) { return !ContentStore::IsSafeRelativePath(name); });
    });
    return releases;
}

std::optional<engine::Version> ReadMinClientVersion(const std::optional<std::vector<uint8_t>>& rawData) {
    if (!rawData) {
        Log::Error("[ContentDataManager][GetMinClientVersion()] rawData == null.");
        return std::nullopt;
    }
    std::optional<engine::Version> version;
    engine::RunGuarded("[ContentDataManager][GetMinClientVersion()] can't read the version", [&] {
        const std::string text(rawData->begin(), rawData->end());
        version = engine::Version::Parse(engine::ParseJson<records::MinClientVersion>(text).android);
    });
    return version;
}

} // namespace

void VersionDownloader::RefreshContentReleaseVersions(OnReleases onDone) {
    const std::string url = framework::KeyPath::Combine(ApplicationConstants::ContentCdnUrl(),
                                                        ApplicationConstants::CONTENT_RELEASES_JSON_FILENAME);
    auto& manager = *WebRequestManager::Instance();
    const WebRequestManager::OnResponse answer(
        [onDone](const WebRequestManager::Request& request) { onDone(ReadReleases(*request)); });
    manager.StartRoutine(manager.WebRequest(std::make_shared<engine::WebRequest>(url), nullptr, answer, nullptr, {}));
}

void VersionDownloader::GetMinClientVersion(OnMinClientVersion onGetMinClientVer) {
    const WebRequestManager::OnDownloadedData answer(
        [onGetMinClientVer](const std::optional<std::vector<uint8_t>>& rawData) {
            onGetMinClientVer(ReadMinClientVersion(rawData));
        });
    WebRequestManager::Instance()->DownloadToMemory(ApplicationConstants::MinClientVersionURL(), nullptr, answer, true);
}

} // namespace cloud
