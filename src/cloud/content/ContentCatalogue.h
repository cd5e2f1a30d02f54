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

/// The training methods and their data, read from the content's files.
struct ContentCatalogue {
    using Texts = framework::SafeDictionary<std::string, std::string>;

    std::shared_ptr<records::GroupMethodologesModel> methodologes; ///< null before the first load
    std::vector<records::FrameDesc> frameDescs;
    std::map<uint32_t, records::AppSite> appSites;
    std::vector<records::AchieveDesc> achieveDescs;
    records::DeviceWhiteListSettings deviceWhiteListSettings;

    /// Reads the catalogue from the texts of its files. Throws if a file is missing or damaged, or if two app sites
    /// share an id.
    static ContentCatalogue Read(const Texts& texts, const std::vector<records::EGameDeviceType>& availableDeviceTypes,
                                 const TrainingLocks& locks);

    /// Returns a method of an item, or null if there is no such item or it has no methods. An invalid `methodIndex`
    /// selects the first method.
    std::shared_ptr<const records::Methodology> MethodAt(int itemIndex, int methodIndex) const;
    /// Returns the achievements for a game and a method. An id of -1 matches any game or method.
    std::vector<records::AchieveDesc> GetAchievement(int64_t gameId, int64_t methodId) const;
    std::optional<records::AppSite> FindFirstAppSiteForDevice(records::EGameDeviceType device) const;
};

} // namespace cloud
