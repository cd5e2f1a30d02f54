#pragma once

#include "engine/core/Described.h"
#include "engine/core/Format.h"

#include <nlohmann/json.hpp>

#include <concepts>
#include <cstdint>
#include <limits>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

/// Converts records to and from JSON. A record is a struct described with Boost.Describe. Its members may be numbers,
/// bool, enums, text and other records. They may also be std::vector, std::array, std::optional, std::shared_ptr or
/// maps that contain such values. The keys of maps must be text.
///
/// Keys are the member names in order, inherited ones first. When reading, a missing key or null keeps the record's
/// default, an unknown key is ignored, and a value of the wrong type is an error. Enums are numbers. An empty
/// std::optional is written as [] for a list, "" for text, and null otherwise.
namespace engine {

using Json = nlohmann::ordered_json;

/// Thrown if the text isn't JSON or a value has the wrong type. Example: "groups[2].id: expected a number".
class JsonError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Returns the record as compact JSON. Invalid UTF-8 is replaced by U+FFFD.
template <class T>
std::string ToJson(const T& record);

/// Reads the text into the record. Throws JsonError if the text is invalid. The record then stays unchanged, unless its
/// type can't be copied.
template <class T>
void FromJson(std::string_view text, T& record);

/// Reads the text into a new record, and returns it. Throws JsonError like FromJson().
template <class T>
T ParseJson(std::string_view text);

/// These functions use a JSON value instead of text, for code that inspects or builds the JSON itself.
template <class T>
Json ToJsonValue(const T& record);
template <class T>
void FromJsonValue(const Json& value, T& record);
Json ParseJsonText(std::string_view text);
std::string JsonText(const Json& value);

namespace json_detail {

constexpr int maxDepth = 100;

/// The path to a value. It is converted to text only for error messages.
struct JsonPath {
    const JsonPath* parent = nullptr;
    std::string_view key;
    size_t index = 0;
    int depth = 0;

    JsonPath At(std::string_view name) const { return {this, name, 0, depth + 1}; }
    JsonPath At(size_t number) const { return {this, {}, number, depth + 1}; }
};

[[noreturn]] void Fail(const JsonPath& path, std::string_view problem);
void CheckDepth(const JsonPath& path);
int64_t ReadSigned(const Json& value, const JsonPath& path, int64_t min, int64_t max);
uint64_t ReadUnsigned(const Json& value, const JsonPath& path, uint64_t max);
double ReadDouble(const Json& value, const JsonPath& path, double max);
bool ReadBool(const Json& value, const JsonPath& path);
const std::string& ReadText(const Json& value, const JsonPath& path);

template <class T>
constexpr bool IsOptional = false;
template <class T>
constexpr bool IsOptional<std::optional<T>> = true;
template <class T>
constexpr bool IsSharedPointer = false;
template <class T>
constexpr bool IsSharedPointer<std::shared_ptr<T>> = true;
template <class T>
concept Map = requires { typename T::mapped_type; } && std::convertible_to<std::string, typename T::key_type>;
template <class T>
concept FixedList = requires {
    std::tuple_size<T>::value;
    typename T::value_type;
};
template <class T>
concept List = !Map<T> && requires(T list, typename T::value_type item) { list.push_back(item); };

template <class T>
Json Write(const T& value, const JsonPath& path) {
    CheckDepth(path);
    if constexpr (std::is_same_v<T, bool>)
        return value;
    else if constexpr (std::is_enum_v<T>)
        return Write(static_cast<std::underlying_type_t<T>>(value), path);
    else if constexpr (std::is_same_v<T, float>)
        return Widen(value);
    else if constexpr (std::is_floating_point_v<T>)
        return value;
    else if constexpr (std::is_signed_v<T>)
        return int64_t(value);
    else if constexpr (std::is_unsigned_v<T>)
        return uint64_t(value);
    else if constexpr (std::is_convertible_v<const T&, std::string_view>)
        return std::string(std::string_view(value));
    else if constexpr (IsOptional<T>) {
        if (value)
            return Write(*value, path);
        if constexpr (List<typename T::value_type>)
            return std::is_same_v<typename T::value_type, std::string> ? Json("") : Json::array();
        else
            return nullptr;
    } else if constexpr (IsSharedPointer<T>)
        return value ? Write(*value, path) : Json(nullptr);
    else if constexpr (Map<T>) {
        Json object = Json::object();
        for (const auto& [key, item] : value)
            object.push_back({key, Write(item, path.At(key))});
        return object;
    } else if constexpr (List<T> || FixedList<T>) {
        Json array = Json::array();
        for (const typename T::value_type& item : value)
            array.push_back(Write(item, path.At(array.size())));
        return array;
    } else {
        static_assert(Described<T>, "describe the record with BOOST_DESCRIBE_STRUCT");
        Json object = Json::object();
        ForEachMember(value, [&](std::string_view name, const auto& member) {
            object.push_back({std::string(name), Write(member, path.At(name))});
        });
        return object;
    }
}

template <class T>
void Read(const Json& json, T& value, const JsonPath& path) {
    CheckDepth(path);
    if (json.is_null())
        return;
    if constexpr (std::is_same_v<T, bool>)
        value = ReadBool(json, path);
    else if constexpr (std::is_enum_v<T>) {
        auto code = static_cast<std::underlying_type_t<T>>(value);
        Read(json, code, path);
        value = T(code);
    } else if constexpr (std::is_floating_point_v<T>)
        value = T(ReadDouble(json, path, std::numeric_limits<T>::max()));
    else if constexpr (std::is_signed_v<T>)
        value = T(ReadSigned(json, path, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    else if constexpr (std::is_unsigned_v<T>)
        value = T(ReadUnsigned(json, path, std::numeric_limits<T>::max()));
    else if constexpr (std::is_same_v<T, std::string>)
        value = ReadText(json, path);
    else if constexpr (IsOptional<T>) {
        typename T::value_type item{};
        Read(json, item, path);
        value = std::move(item);
    } else if constexpr (IsSharedPointer<T>) {
        auto item = std::make_shared<std::remove_const_t<typename T::element_type>>();
        Read(json, *item, path);
        value = std::move(item);
    } else if constexpr (Map<T>) {
        if (!json.is_object())
            Fail(path, "expected an object");
        value.clear();
        for (const auto& [key, child] : json.items()) {
            typename T::mapped_type item{};
            Read(child, item, path.At(key));
            value.insert_or_assign(key, std::move(item));
        }
    } else if constexpr (List<T>) {
        if (!json.is_array())
            Fail(path, "expected a list");
        value.clear();
        for (size_t i = 0; i < json.size(); ++i) {
            typename T::value_type item{};
            Read(json[i], item, path.At(i));
            value.push_back(std::move(item));
        }
    } else if constexpr (FixedList<T>) {
        if (!json.is_array() || json.size() != value.size())
            Fail(path, "expected a list of " + std::to_string(value.size()) + " values");
        for (size_t i = 0; i < value.size(); ++i)
            Read(json[i], value[i], path.At(i));
    } else {
        static_assert(Described<T>, "describe the record with BOOST_DESCRIBE_STRUCT");
        if (!json.is_object())
            Fail(path, "expected an object");
        ForEachMember(value, [&](std::string_view name, auto& member) {
            if (auto found = json.find(name); found != json.end())
                Read(*found, member, path.At(name));
        });
    }
}

} // namespace json_detail

template <class T>
Json ToJsonValue(const T& record) {
    return json_detail::Write(record, {});
}

template <class T>
void FromJsonValue(const Json& value, T& record) {
    if constexpr (std::is_copy_constructible_v<T> && std::is_move_assignable_v<T>) {
        T copy = record;
        json_detail::Read(value, copy, {});
        record = std::move(copy);
    } else {
        json_detail::Read(value, record, {});
    }
}

template <class T>
std::string ToJson(const T& record) {
    return JsonText(ToJsonValue(record));
}

template <class T>
void FromJson(std::string_view text, T& record) {
    FromJsonValue(ParseJsonText(text), record);
}

template <class T>
T ParseJson(std::string_view text) {
    T record{};
    json_detail::Read(ParseJsonText(text), record, {});
    return record;
}

} // namespace engine
