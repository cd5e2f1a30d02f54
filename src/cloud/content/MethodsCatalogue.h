#pragma once

#include "records/GroupMethodologesModel.h"
#include "records/TrainingLockList.h"

#include <vector>

namespace cloud {

/// The groups and methods that the remote settings lock.
struct TrainingLocks {
    records::TrainingLockList list;
    bool isLoaded = false; ///< false while `list` is only a default
};

/// Builds the list of groups and methods as the screens show it.
///
/// `methodologyItems[k]` belongs to `group[k]`, children before their parents. Methods without a group follow, each in
/// an item of its own that has no list entries.
class MethodsCatalogue {
public:
    /// Includes only methods for the available device types.
    static records::GroupMethodologesModel Build(const std::vector<records::Group>& groups,
                                                 const std::vector<records::Methodology>& methods,
                                                 const std::vector<records::EGameDeviceType>& availableDeviceTypes,
                                                 const TrainingLocks& locks);

    /// Applies loaded locks. Unlike Build(), it never uses an entry's default lock.
    static void UpdateLocks(records::GroupMethodologesModel& model, const records::TrainingLockList& locks);

    static records::MethodType GetMethodImgTypeFromList(const std::vector<records::MethodType>& methodTypes);
};

} // namespace cloud
