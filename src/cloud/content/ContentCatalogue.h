#pragma once

#include "cloud/content/MethodsCatalogue.h"
#include "framework/SafeDictionary.h"
#include "records/AchieveDesc.h"
#include "records/AppSite.h"
#include "records/DeviceWhiteListSettings.h"
#include "records/FrameDesc.h"

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace cloud {

/// What the content's files say about methods: read as a whole, or not at all.
struct ContentCatalogue {
    using Texts = framework::SafeDictionary<std::string, std::string>;

    std::shared_ptr<records::GroupMethodologesModel> methodologes; ///< none before the first load
    std::vector<records::FrameDesc> frameDescs;
    std::map<uint32_t, records::AppSite> appSites;
    std::vector<records::AchieveDesc> achieveDescs;
    records::DeviceWhiteListSettings deviceWhiteListSettings;

    /// Throws for a file that is missing or damaged, and for two instructions with one id.
    static ContentCatalogue Read(const Texts& texts, const std::vector<records::EGameDeviceType>& availableDeviceTypes,
                                 const TrainingLocks& locks);

    /// None when there is no such item, or nothing in it. An index beyond its methods gives the first.
    std::shared_ptr<const records::Methodology> MethodAt(int itemIndex, int methodIndex) const;
    /// -1 stands for any.
    std::vector<records::AchieveDesc> GetAchievement(int64_t gameId, int64_t methodId) const;
    std::optional<records::AppSite> FindFirstAppSiteForDevice(records::EGameDeviceType device) const;
};

} // namespace cloud
