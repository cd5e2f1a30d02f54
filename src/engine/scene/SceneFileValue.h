#pragma once

#include "engine/core/Described.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Maths.h"
#include "engine/scene/Ref.h"
#include "engine/scene/SceneError.h"

#include <charconv>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Component;
class Object;

/// An attribute's text, or an element with named values.
class SceneFileValue {
public:
    virtual ~SceneFileValue() = default;
    virtual std::string_view Text() const = 0;
    virtual void ForEachField(const std::function<void(std::string_view, const SceneFileValue&)>& visit) const = 0;
    /// Returns the object that `reference` refers to. "#name" refers to an object in the same file. Any other text is
    /// the name of a template. For a template, returns its prototype: the inactive object from which copies are made.
    virtual Object& FindObject(std::string_view reference) const = 0;
};

/// Parses numbers that are separated by spaces or commas.
std::vector<float> ParseNumbers(std::string_view text);
Color ParseColor(std::string_view text); ///< parses "#RRGGBB", "#RRGGBBAA", numbers from 0 to 1, or a colour name
void RegisterColorName(const std::string& name, Color color); ///< for scene files
Component* FindComponent(Object& object, const std::function<bool(Component&)>& fits);

template <class T>
concept TextReadable = requires(std::string_view text) {
    { T::FromText(text) } -> std::convertible_to<T>;
};

template <class T>
struct IsRef : std::false_type {};
template <class T>
struct IsRef<Ref<T>> : std::true_type {
    using Target = T;
};
template <class T>
struct IsVector : std::false_type {};
template <class T>
struct IsVector<std::vector<T>> : std::true_type {};
template <class T>
struct IsOptional : std::false_type {};
template <class T>
struct IsOptional<std::optional<T>> : std::true_type {};

/// Parses a single value. For references, lists and records, use ReadValue().
template <class T>
void ParseValue(std::string_view text, T& value) {
    if constexpr (std::is_same_v<T, std::string>) {
        value = text;
    } else if constexpr (std::is_same_v<T, bool>) {
        if (text != "true" && text != "false")
            throw SceneError("expected true or false, found \"" + std::string(text) + "\"");
        value = text == "true";
    } else if constexpr (std::is_arithmetic_v<T>) {
        auto trimmed = Trim(text);
        auto [end, error] = std::from_chars(trimmed.data(), trimmed.data() + trimmed.size(), value);
        if (error != std::errc() || end != trimmed.data() + trimmed.size())
            throw SceneError("expected a number, found \"" + std::string(text) + "\"");
    } else if constexpr (std::is_enum_v<T>) {
        auto parsed = ParseEnum<T>(text);
        if (!parsed)
            throw SceneError("unknown value \"" + std::string(text) + "\"");
        value = *parsed;
    } else if constexpr (std::is_same_v<T, Color>) {
        value = ParseColor(text);
    } else if constexpr (std::is_same_v<T, glm::quat>) {
        glm::vec3 angles;
        ParseValue(text, angles);
        value = FromEuler(angles);
    } else if constexpr (TextReadable<T>) {
        value = T::FromText(text);
    } else {
        auto numbers = ParseNumbers(text);
        if (numbers.size() != size_t(T::length()))
            throw SceneError("expected " + std::to_string(T::length()) + " numbers, found \"" + std::string(text) +
                             "\"");
        for (int i = 0; i < T::length(); ++i)
            value[i] = typename T::value_type(numbers[i]);
    }
}

template <class T>
void ReadValue(const SceneFileValue& source, T& value) {
    if constexpr (IsRef<T>::value) {
        using Target = typename IsRef<T>::Target;
        auto text = source.Text();
        if (text.empty()) {
            value = nullptr;
            return;
        }
        Object& object = source.FindObject(text);
        if constexpr (std::is_same_v<Target, Object>) {
            value = &object;
        } else {
            auto* found =
                FindComponent(object, [](Component& each) { return dynamic_cast<Target*>(&each) != nullptr; });
            if (!found)
                throw SceneError("\"" + std::string(text) + "\" has no component of type " +
                                 ShortTypeName(typeid(Target)));
            value = dynamic_cast<Target*>(found);
        }
    } else if constexpr (IsVector<T>::value) {
        using Item = typename T::value_type;
        if constexpr (IsRef<Item>::value || !Described<Item>) {
            struct ListItem : SceneFileValue {
                const SceneFileValue* list;
                std::string_view text;
                std::string_view Text() const override { return text; }
                void ForEachField(const std::function<void(std::string_view, const SceneFileValue&)>&) const override {}
                Object& FindObject(std::string_view reference) const override { return list->FindObject(reference); }
            } listItem;
            listItem.list = &source;
            for (auto& text : Split(source.Text(), ",")) {
                listItem.text = Trim(text);
                if (!listItem.text.empty())
                    ReadValue(listItem, value.emplace_back());
            }
        } else {
            ReadValue(source, value.emplace_back());
        }
    } else if constexpr (IsOptional<T>::value) {
        ReadValue(source, value.emplace());
    } else if constexpr (Described<T> && !TextReadable<T>) {
        source.ForEachField([&](std::string_view name, const SceneFileValue& field) {
            if (!VisitMember(value, name, [&](auto& member) { ReadValue(field, member); }))
                throw SceneError("unknown attribute or element \"" + std::string(name) + "\"");
        });
    } else {
        ParseValue(source.Text(), value);
    }
}

/// Maps originals to their copies while a tree of objects is copied. Objects and components outside the tree map to
/// themselves.
class CopyMap {
public:
    virtual ~CopyMap() = default;
    virtual Object* Find(Object* original) const = 0;
    virtual Component* Find(Component* original) const = 0;
};

template <class T>
void CopyValue(const T& from, T& to, const CopyMap& copies) {
    if constexpr (IsRef<T>::value) {
        using Target = typename IsRef<T>::Target;
        Target* original = from.Get();
        if constexpr (std::is_same_v<Target, Object>)
            to = original ? copies.Find(original) : nullptr;
        else
            to = original ? dynamic_cast<Target*>(copies.Find(dynamic_cast<Component*>(original))) : nullptr;
    } else if constexpr (IsVector<T>::value) {
        to.clear();
        to.resize(from.size());
        for (size_t i = 0; i < from.size(); ++i) {
            typename T::value_type item{};
            CopyValue<typename T::value_type>(from[i], item, copies);
            to[i] = std::move(item);
        }
    } else if constexpr (std::is_class_v<T> && Described<T>) {
        boost::mp11::mp_for_each<DescribedMembers<T>>(
            [&](auto member) { CopyValue(from.*member.pointer, to.*member.pointer, copies); });
    } else if constexpr (std::is_copy_assignable_v<T>) {
        to = from;
    }
}

} // namespace engine
