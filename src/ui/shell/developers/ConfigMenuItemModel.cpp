#include "ui/shell/developers/ConfigMenuItemModel.h"

namespace ui::shell {

namespace {

template <class T>
std::optional<T> Parse(std::string_view text) {
    text = engine::Trim(text);
    if constexpr (std::is_same_v<T, bool>) {
        if (engine::EqualsNoCase(text, "true") || engine::EqualsNoCase(text, "false"))
            return engine::EqualsNoCase(text, "true");
        return std::nullopt;
    } else if constexpr (std::is_same_v<T, float>) {
        return engine::ParseFloat(text);
    } else if constexpr (std::is_same_v<T, double>) {
        return engine::ParseDouble(text);
    } else {
        return engine::ParseInteger<T>(text);
    }
}

} // namespace

std::string ConfigMenuItemModel::ValueText() const {
    return std::visit(
        []<class T>(const T& held) -> std::string {
            if constexpr (std::is_same_v<T, std::monostate>)
                return "";
            else if constexpr (std::is_same_v<T, bool>)
                return engine::BoolText(held);
            else if constexpr (std::is_integral_v<T>)
                return std::to_string(held);
            else
                return engine::NumberText(held);
        },
        value);
}

bool ConfigMenuItemModel::TrySetFromText(std::string_view text) {
    return std::visit(
        [&]<class T>(T& held) {
            if constexpr (!std::is_same_v<T, std::monostate>)
                if (const auto parsed = Parse<T>(text)) {
                    held = *parsed;
                    isDirty = true;
                    return true;
                }
            return false;
        },
        value);
}

} // namespace ui::shell
