#pragma once

#include "cloud/content/MethodListBuilder.h"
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

/// The training methods and their data, read from the content's files.
struct ContentCatalogue {
    using Texts = framework::SafeDictionary<std::string, std::string>;

    std::shared_ptr<records::GroupMethodologesModel> methodologes; ///< null before the first load
    std::vector<records::FrameDesc> frameDescs;
    std::map<uint32_t, records::AppSite> appSites;
    std::vector<records::AchieveDesc> achieveDescs;
    records::DeviceWhiteListSettings deviceWhiteListSettings;

    /// Creates the catalogue from JSON files. `texts` maps the name of each file to its contents. Throws if a file is
    /// missing or damaged, or if two AppSite records have the same id.
    static ContentCatalogue Read(const Texts& texts, const std::vector<records::EGameDeviceType>& availableDeviceTypes,
                                 const TrainingLocks& locks);

    /// Returns the training method `methodIndex` of `methodologyItems[itemIndex]`, or null if there is no such item or
    /// it has no methods. If `methodIndex` is invalid, returns the item's first method.
    std::shared_ptr<const records::Methodology> MethodAtOrFirst(int itemIndex, int methodIndex) const;
    /// Returns the achievements for a game and a training method. An id of -1 matches any game or method.
    std::vector<records::AchieveDesc> GetAchievement(int64_t gameId, int64_t methodId) const;
    std::optional<records::AppSite> FindFirstAppSiteForDevice(records::EGameDeviceType device) const;
};

} // namespace cloud
