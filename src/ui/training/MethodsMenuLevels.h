#pragma once

#include "ui/training/MethodsScrollViewInitData.h"

#include <map>

namespace ui::training {

/// The levels of the methods menu. Each level is built from the catalogue on first use. The top level has the id -1,
/// all other levels have the id of their group.
class MethodsMenuLevels {
public:
    static constexpr int32_t Top = -1;

    /// Returns a level. Builds all levels again after a change of catalogue or language.
    const MethodsScrollViewInitData& Get(int32_t id);
    void Clear() { levels.clear(); }

    /// Returns the id of the level above. The top level returns Top.
    static int32_t ParentOf(int32_t id);
    /// Selects a method of the given level.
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
