#pragma once

#include "ui/training/method_menu/MethodsScrollViewInitData.h"

#include <map>

namespace ui::training {

/// The levels of the training method menu, each built from the catalogue on first use. The top level has the id -1. The
/// others have the id of the method group that they show.
class MethodsMenuLevels {
public:
    static constexpr int32_t topLevelId = -1;

    /// Returns the level with this id. Rebuilds the levels if the catalogue or the language has changed.
    const MethodsScrollViewInitData& Get(int32_t id);
    void Clear() { levels.clear(); }

    /// Returns the id of the level above. For the top level, returns topLevelId.
    static int32_t ParentOf(int32_t id);
    /// Selects a training method. `level` is the id of the menu level that contains it.
    static void SelectMethod(int32_t level, const MethodsEntry& method);

private:
    using Catalogue = std::shared_ptr<const records::GroupMethodologesModel>;
    static Catalogue CurrentCatalogue();
    MethodsScrollViewInitData Build(int32_t id) const;

    Catalogue catalogue;
    std::string language;
    std::map<int32_t, MethodsScrollViewInitData> levels;
};

} // namespace ui::training
