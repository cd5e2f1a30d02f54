#pragma once

#include "engine/core/Described.h"
#include "engine/core/Format.h"
#include "engine/core/Text.h"

#include <algorithm>
#include <string>
#include <variant>
#include <vector>

namespace ui::shell {

/// A field of a struct, as shown in ConfigChangerMenu.
struct ConfigMenuItemModel {
    /// Contains a value of the field's type, or monostate if the field is neither a number nor a bool.
    using Value = std::variant<std::monostate, bool, int32_t, uint32_t, int64_t, uint64_t, float, double>;

    std::string name;
    Value value;
    bool isReadOnly = false;
    bool isDirty = false; ///< true if the user has edited the value

    bool HasEditableType() const { return value.index() != 0; }
    std::string ValueText() const;
    /// Parses `text`. Returns false and changes nothing if it isn't a value of the field's type.
    bool TrySetFromText(std::string_view text);
};

/// Converts structs to lists of their fields, and writes changed values back.
struct ConfigChangerUtils {
    template <class T>
    static std::vector<ConfigMenuItemModel> ParseStruct(const T& value, const std::vector<int>& readOnlyItems = {}) {
        std::vector<ConfigMenuItemModel> items;
        engine::ForEachMember(value, [&]<class Field>(std::string_view name, const Field& field) {
            auto& item = items.emplace_back(ConfigMenuItemModel{std::string(name)});
            if constexpr (std::is_arithmetic_v<Field>)
                item.value = field;
            item.isReadOnly = std::ranges::count(readOnlyItems, int(items.size()) - 1) > 0;
        });
        return items;
    }

    template <class T>
    static void WriteDirtyToStruct(T& orig, const std::vector<ConfigMenuItemModel>& info) {
        for (const auto& item : info)
            engine::VisitMember(orig, item.name, [&]<class Field>(Field& field) {
                if constexpr (std::is_arithmetic_v<Field>)
                    if (auto* changed = std::get_if<Field>(&item.value); changed && item.isDirty)
                        field = *changed;
            });
    }
};

} // namespace ui::shell
