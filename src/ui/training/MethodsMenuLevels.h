#pragma once

#include "ui/training/MethodsScrollViewInitData.h"

#include <map>

namespace ui::training {

/// The levels of the methods menu, each made from the catalogue once. -1 is the top; others have the id of their group.
class MethodsMenuLevels {
public:
    static constexpr int32_t Top = -1;

    /// Levels of an older catalogue, or in another language, are forgotten.
    const MethodsScrollViewInitData& Get(int32_t id);
    void Clear() { levels.clear(); }

    /// The level above; the top for the top itself.
    static int32_t ParentOf(int32_t id);
    /// Makes this method the selected one, as seen from a level.
    static void SelectMethod(int32_t level, const MethodsEntry& method);

private:
    using Catalogue = std::shared_ptr<const records::GroupMethodologesModel>;
    static Catalogue Current();
    MethodsScrollViewInitData Build(int32_t id) const;

    Catalogue catalogue;
    std::string language;
    std::map<int32_t, MethodsScrollViewInitData> levels;
};

} // namespace ui::training
