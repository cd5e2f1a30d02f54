#include "ui/training/method_menu/MethodsMenuLevels.h"

#include "cloud/content/ContentDataManager.h"
#include "framework/RuntimeAppContext.h"
#include "ui/shell/texts/Texts.h"

namespace ui::training {

using records::GroupMethodologesModel;
using shell::GetStringOr;

namespace {

/// Finds a group by its id, and returns its index in `catalogue.group`. The index is also valid in two other lists of
/// the catalogue: `methodsScrollViewEntryModel` (menu entries) and `methodologyItems` (training methods).
std::optional<size_t> IndexOfGroup(const GroupMethodologesModel& catalogue, int32_t id) {
    for (size_t i = 0; i < catalogue.group.size(); ++i)
        if (int64_t(catalogue.group[i].id) == id)
            return i;
    return {};
}

int IndexOfMethod(const std::vector<MethodsEntry>& entries, uint32_t id) {
    auto found = std::ranges::find_if(
        entries, [id](const MethodsEntry& entry) { return entry.isMethodology() && entry.entryItemId == id; });
    return found == entries.end() ? -1 : int(found - entries.begin());
}

/// Returns a copy of the entry with the group's name as its text, and the group's description as its caption.
MethodsEntry MakeLocalizedEntry(MethodsEntry entry, const records::Group& group) {
    entry.text = GetStringOr(group.nameId, "");
    entry.caption = GetStringOr(group.descId, "");
    return entry;
}

MethodsEntry MakeLocalizedEntry(MethodsEntry entry, const records::Methodology& method) {
    entry.text = GetStringOr(method.nameId, "");
    entry.caption = GetStringOr(method.nameCaptionId, "");
    return entry;
}

} // namespace

MethodsMenuLevels::Catalogue MethodsMenuLevels::CurrentCatalogue() {
    auto* content = cloud::ContentDataManager::Instance();
    return content ? content->Methodologes() : nullptr;
}

const MethodsScrollViewInitData& MethodsMenuLevels::Get(int32_t id) {
    auto current = CurrentCatalogue();
    auto& currentLanguage = framework::SLocalizationManager::Instance().CurrentLocalizationLanguageName();
    if (current != catalogue || currentLanguage != language) {
        catalogue = current;
        language = currentLanguage;
        Clear();
    }
    auto found = levels.find(id);
    return found == levels.end() ? levels.emplace(id, Build(id)).first->second : found->second;
}

MethodsScrollViewInitData MethodsMenuLevels::Build(int32_t id) const {
    engine::Log::Info("group " + std::to_string(id));
    MethodsScrollViewInitData level{shell::GetString("title_group_root"), id >= 0,
                                    std::make_shared<std::vector<MethodsEntry>>()};
    if (!catalogue)
        return level;
    if (auto place = IndexOfGroup(*catalogue, id)) {
        level.headerTitleText = GetStringOr(catalogue->group[*place].nameId, "");
        auto& item = catalogue->methodologyItems[*place];
        for (size_t i = 0; i < item.methodology.size(); ++i)
            level.items->push_back(MakeLocalizedEntry(item.methodsScrollViewEntryModel[i], item.methodology[i]));
    }
    auto& entries = catalogue->methodsScrollViewEntryModel;
    for (size_t i = 0; i < entries.size(); ++i)
        if (entries[i].parentId == id)
            level.items->push_back(
                entries[i].isMethodology()
                    ? MakeLocalizedEntry(entries[i], catalogue->methodologyItems[i].methodology.front())
                    : MakeLocalizedEntry(entries[i], catalogue->group[i]));
    return level;
}

int32_t MethodsMenuLevels::ParentOf(int32_t id) {
    auto catalogue = CurrentCatalogue();
    auto place = catalogue ? IndexOfGroup(*catalogue, id) : std::nullopt;
    return place ? catalogue->methodsScrollViewEntryModel[*place].parentId : topLevelId;
}

void MethodsMenuLevels::SelectMethod(int32_t level, const MethodsEntry& method) {
    auto catalogue = CurrentCatalogue();
    if (!catalogue)
        return;
    auto& context = framework::RuntimeAppContext::Instance();
    if (auto place = IndexOfGroup(*catalogue, level)) {
        context.SelectedGroupMethodologyTypeIndex = int32_t(*place);
        context.SelectedMethodologyIndex =
            IndexOfMethod(catalogue->methodologyItems[*place].methodsScrollViewEntryModel, method.entryItemId);
    } else {
        context.SelectedGroupMethodologyTypeIndex =
            IndexOfMethod(catalogue->methodsScrollViewEntryModel, method.entryItemId);
    }
}

} // namespace ui::training
