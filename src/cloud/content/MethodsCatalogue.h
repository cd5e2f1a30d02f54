#pragma once

#include "records/GroupMethodologesModel.h"
#include "records/TrainingLockList.h"

#include <vector>

namespace cloud {

/// The remote settings' word on what is locked.
struct TrainingLocks {
    records::TrainingLockList list;
    bool isLoaded = false; ///< false: it is only a default
};

/// Builds the list of groups and methods as the screens show it.
///
/// `methodologyItems[k]` belongs to `group[k]`, children before their parents. Methods without a group follow, each in
/// an item of its own that has no list entries.
class MethodsCatalogue {
public:
    /// Only methods for devices that the user has.
    static records::GroupMethodologesModel Build(const std::vector<records::Group>& groups,
                                                 const std::vector<records::Methodology>& methods,
                                                 const std::vector<records::EGameDeviceType>& availableDeviceTypes,
                                                 const TrainingLocks& locks);

    /// The locks have arrived. They alone count now, and no entry goes back to its default.
    static void UpdateLocks(records::GroupMethodologesModel& model, const records::TrainingLockList& locks);

    static records::MethodType GetMethodImgTypeFromList(const std::vector<records::MethodType>& methodTypes);
};

} // namespace cloud
