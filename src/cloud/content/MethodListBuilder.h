#pragma once

#include "records/GroupMethodologesModel.h"
#include "records/TrainingLockList.h"

#include <vector>

namespace cloud {

/// The groups and training methods that are locked by the remote settings.
struct TrainingLocks {
    records::TrainingLockList list;
    bool isLoaded = false; ///< false until `list` is loaded from the remote settings
};

/// Builds the list of groups and training methods that the screens show.
///
/// In the returned model, `methodologyItems[k]` contains the training methods of `group[k]`. Child groups come before
/// their parents. After the elements for the groups, `methodologyItems` has one element for each method that belongs to
/// no group.
class MethodListBuilder {
public:
    /// Returns the groups and training methods in the form that the screens need. Leaves out methods that support none
    /// of the available device types.
    static records::GroupMethodologesModel Build(const std::vector<records::Group>& groups,
                                                 const std::vector<records::Methodology>& methods,
                                                 const std::vector<records::EGameDeviceType>& availableDeviceTypes,
                                                 const TrainingLocks& locks);

    /// Updates the locks of an existing model. If `locks` has no list of group ids, the groups keep their locks. If it
    /// has no list of method ids, the methods keep theirs.
    static void UpdateLocks(records::GroupMethodologesModel& model, const records::TrainingLockList& locks);

    static records::MethodType GetMethodImgTypeFromList(const std::vector<records::MethodType>& methodTypes);
};

} // namespace cloud
