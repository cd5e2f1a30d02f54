#include "cloud/content/MethodListBuilder.h"

#include <algorithm>

namespace cloud {

using records::Group;
using records::GroupMethodologesModel;
using records::Methodology;
using records::MethodsScrollViewEntryModel;
using records::MethodType;

namespace {

using Ids = std::optional<std::vector<uint32_t>>;

bool ContainsId(const Ids& ids, uint32_t id) {
    return std::ranges::find(*ids, id) != ids->end();
}

bool IsLocked(uint32_t id, bool isEnabled, const Ids& lockedIds, bool isLoaded, bool isLockedByDefault) {
    if (!isEnabled)
        return false;
    return lockedIds && isLoaded ? ContainsId(lockedIds, id) : isLockedByDefault;
}

MethodsScrollViewEntryModel GetGroupScrollViewItem(const Group& group, int32_t parentId, const TrainingLocks& locks) {
    MethodsScrollViewEntryModel entry;
    entry.entryItemId = group.id;
    entry.parentId = parentId;
    entry.childCount = int32_t(group.child.size());
    entry.order = int32_t(group.id);
    entry.backgroundTextureAssetName = group.icId;
    entry.entryLocked = IsLocked(group.id, locks.list.isEnabledGroups, locks.list.lockedGroupIds, locks.isLoaded,
                                 group.listItemDefaultLock);
    entry.backgroundTextureTopAnchorAbsolute = group.icTopAnchorAbsolute;
    return entry;
}

MethodsScrollViewEntryModel GetMethodScrollViewItem(const Methodology& method, const TrainingLocks& locks) {
    MethodsScrollViewEntryModel entry;
    entry.entryItemId = method.id;
    entry.parentId = -1;
    entry.order = method.orderId;
    entry.backgroundTextureAssetName = method.icScrollId.empty() ? method.icId : method.icScrollId;
    entry.entryLocked = IsLocked(method.id, locks.list.isEnabledMethods, locks.list.lockedMethodIds, locks.isLoaded,
                                 method.listItemDefaultLock);
    entry.icDisabled = method.listIcDisabled;
    entry.icCustomId = method.listIcDisabled ? "" : method.listIcCustomId;
    entry.backgroundTextureTopAnchorAbsolute = method.icTopAnchorAbsolute;
    entry.methodTypeImg = MethodListBuilder::GetMethodImgTypeFromList(method.methodTypes);
    return entry;
}

void AddGroup(GroupMethodologesModel& model, const Group& group, int32_t parentId, const TrainingLocks& locks) {
    for (const Group& child : group.child)
        AddGroup(model, child, int32_t(group.id), locks);
    model.group.push_back(group);
    model.methodsScrollViewEntryModel.push_back(GetGroupScrollViewItem(group, parentId, locks));
    model.methodologyItems.emplace_back();
}

void AddMethod(GroupMethodologesModel& model, const Methodology& method, const TrainingLocks& locks) {
    const MethodsScrollViewEntryModel entry = GetMethodScrollViewItem(method, locks);
    if (method.groupId == 0) {
        model.methodologyItems.push_back({{method}, {}});
        model.methodsScrollViewEntryModel.push_back(entry);
        return;
    }
    for (size_t i = 0; i < model.group.size(); ++i)
        if (int64_t(model.group[i].id) == method.groupId) {
            model.methodologyItems[i].methodology.push_back(method);
            model.methodologyItems[i].methodsScrollViewEntryModel.push_back(entry);
            return;
        }
}

void UpdateLocksForMethodsScrollViewEntryList(std::vector<MethodsScrollViewEntryModel>& entries,
                                              const records::TrainingLockList& locks) {
    for (MethodsScrollViewEntryModel& entry : entries) {
        const Ids& ids = entry.isMethodology() ? locks.lockedMethodIds : locks.lockedGroupIds;
        const bool isEnabled = entry.isMethodology() ? locks.isEnabledMethods : locks.isEnabledGroups;
        if (ids)
            entry.entryLocked = isEnabled && ContainsId(ids, entry.entryItemId);
    }
}

} // namespace

GroupMethodologesModel MethodListBuilder::Build(const std::vector<Group>& groups,
                                                const std::vector<Methodology>& methods,
                                                const std::vector<records::EGameDeviceType>& availableDeviceTypes,
                                                const TrainingLocks& locks) {
    GroupMethodologesModel model;
    for (const Group& group : groups)
        AddGroup(model, group, -1, locks);
    for (const Methodology& method : methods)
        if (std::ranges::find_first_of(method.devTypes, availableDeviceTypes) != method.devTypes.end())
            AddMethod(model, method, locks);
    return model;
}

void MethodListBuilder::UpdateLocks(GroupMethodologesModel& model, const records::TrainingLockList& locks) {
    UpdateLocksForMethodsScrollViewEntryList(model.methodsScrollViewEntryModel, locks);
    for (auto& item : model.methodologyItems)
        UpdateLocksForMethodsScrollViewEntryList(item.methodsScrollViewEntryModel, locks);
}

MethodType MethodListBuilder::GetMethodImgTypeFromList(const std::vector<MethodType>& methodTypes) {
    for (const MethodType type : {MethodType::EMG, MethodType::EMG_PRAVEL})
        if (std::ranges::find(methodTypes, type) != methodTypes.end())
            return type;
    return MethodType::EEG;
}

} // namespace cloud
