#pragma once

#include "records/GroupMethodologesModel.h"
#include "records/TrainingLockList.h"

#include <vector>

namespace cloud {

/// The groups and methods that are locked by the remote settings.
struct TrainingLocks {
    records::TrainingLockList list;
    bool isLoaded = false; ///< false until `list` is loaded from the remote settings
};

/// Builds the list of groups and methods that the screens show.
///
/// `methodologyItems[k]` contains the methods of `group[k]`. Child groups come before their parents. After the groups,
/// each method without a group has an item of its own, which has no list entries.
class MethodsCatalogue {
public:
    /// Builds the list from the content's groups and methods. Includes only methods for the available device types.
    static records::GroupMethodologesModel Build(const std::vector<records::Group>& groups,
                                                 const std::vector<records::Methodology>& methods,
                                                 const std::vector<records::EGameDeviceType>& availableDeviceTypes,
                                                 const TrainingLocks& locks);

    /// Applies loaded locks to an existing model. Entries keep their locks if `locks` has no list of ids for them.
    static void UpdateLocks(records::GroupMethodologesModel& model, const records::TrainingLockList& locks);

    static records::MethodType GetMethodImgTypeFromList(const std::vector<records::MethodType>& methodTypes);
};

} // namespace cloud
