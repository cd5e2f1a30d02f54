#pragma once

#include "engine/core/Text.h"

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

/// Conversion between enum values and their names, for enums described with BOOST_DESCRIBE_ENUM.
namespace engine {

template <class E>
concept DescribedEnum = std::is_enum_v<E> && boost::describe::has_describe_enumerators<E>::value;

/// Returns the value's name, or its number if it has no name.
template <DescribedEnum E>
std::string EnumName(E value) {
    const char* name = nullptr;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto entry) {
        if (!name && entry.value == value)
            name = entry.name;
    });
    return name ? name : std::to_string(+static_cast<std::underlying_type_t<E>>(value));
}

/// Returns the enum value with this name, or nullopt if there is none.
template <DescribedEnum E>
std::optional<E> ParseEnum(std::string_view text) {
    std::optional<E> result;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto entry) {
        if (!result && text == entry.name)
            result = entry.value;
    });
    return result;
}

/// Returns the values listed in BOOST_DESCRIBE_ENUM, in the same order.
template <DescribedEnum E>
std::vector<E> EnumValues() {
    std::vector<E> values;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>(
        [&](auto entry) { values.push_back(entry.value); });
    return values;
}

} // namespace engine
