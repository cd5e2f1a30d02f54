#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneFileValue.h"

#include <any>

namespace engine {

template <class T>
struct IsEvent : std::false_type {};
template <class... Args>
struct IsEvent<Event<Args...>> : std::true_type {};

/// Metadata of a component class: its factory, the frame callbacks that it overrides, and its members described with
/// BOOST_DESCRIBE_CLASS. Scene files use these members by name.
class ComponentType {
public:
    struct Field {
        std::string_view name;
        /// Sets the field to a value from a scene file. If the field is a list, appends the value, after clearing the
        /// list if `first` is true. Null if the member is an event.
        void (*read)(Component&, const SceneFileValue&, bool first);
        void (*copy)(const Component&, Component&, const CopyMap&);
        /// Connects this event to a callback. Returns false if their arguments don't match. Null if the member isn't an
        /// event.
        bool (*connect)(Component& source, const std::any& callback, Component& target);
    };
    struct Method {
        std::string_view name;
        std::any (*makeCallback)(Component&); ///< returns a Callback that calls the method and has its parameter types
        /// Returns a callback that calls the method with one argument, which is parsed from `text`. This pointer is
        /// null if the method doesn't have exactly one parameter, or if the parameter's type can't be parsed from text.
        Callback<> (*makeCallbackWithArgument)(Component&, std::string_view text);
    };

    template <class T>
    static const ComponentType& Of();
    /// Finds a registered type by its name, in these namespaces (such as "ui::shell") and in the namespace `engine`.
    /// Throws SceneError unless exactly one type matches.
    static const ComponentType& Find(std::string_view name, const std::vector<std::string>& namespaces);
    static void Register(const ComponentType& type);

    const Field* FindField(std::string_view fieldName) const;
    const Method* FindMethod(std::string_view methodName) const;
    /// Connects an event of `source` to the link's method. Throws SceneError if the event or the method doesn't exist,
    /// or if their parameters don't match.
    static void Connect(Component& source, const EventLink& link);

    const size_t number = count++; ///< index of this type in order of creation, starting at 0
    std::string namespaceName;
    std::string name;
    std::unique_ptr<Component> (*make)();
    bool overridesOnFixedStep;
    bool overridesOnFrame;
    bool overridesOnLateFrame;
    std::vector<Field> fields;
    std::vector<Method> methods;

private:
    template <class T>
    static ComponentType Make();

    static inline size_t count = 0;
};

/// Registers component types for scene files. Each folder with components has one function that calls this at start-up.
template <class... Types>
void RegisterComponents() {
    (ComponentType::Register(ComponentType::Of<Types>()), ...);
}

/// Calls a component's method by its name, for animations. Returns false if the method has parameters, or if the
/// component's class doesn't list it in BOOST_DESCRIBE_CLASS.
bool TryCallByName(Component& component, std::string_view method);

// The rest of this file implements the templates above.

std::string DemangledName(const char* name);

#define ENGINE_OVERRIDES(T, callback)                                                                                  \
    ([] {                                                                                                              \
        if constexpr (requires { &T::callback; })                                                                      \
            return !std::is_same_v<decltype(&T::callback), decltype(&Component::callback)>;                            \
        else                                                                                                           \
            return true;                                                                                               \
    }())

template <class T, class Member>
void AddField(std::vector<ComponentType::Field>& fields, Member) {
    using Value = std::remove_reference_t<decltype(std::declval<T&>().*Member::pointer)>;
    ComponentType::Field field{Member::name, nullptr, nullptr, nullptr};
    if constexpr (IsEvent<Value>::value) {
        field.copy = [](const Component&, Component&, const CopyMap&) {};
        field.connect = [](Component& source, const std::any& callback, Component& target) {
            auto& event = static_cast<T&>(source).*Member::pointer;
            using Handler = typename Value::Handler;
            if (auto* exact = std::any_cast<Handler>(&callback))
                event.Add(*exact);
            else if (auto* plain = std::any_cast<Callback<>>(&callback))
                event.Add(Handler(&target, [call = *plain](auto&&...) { call(); }));
            else
                return false;
            return true;
        };
    } else {
        field.read = [](Component& component, const SceneFileValue& source, [[maybe_unused]] bool first) {
            auto& value = static_cast<T&>(component).*Member::pointer;
            if constexpr (IsVector<Value>::value) {
                if (first)
                    value.clear();
            }
            ReadValue(source, value);
        };
        field.copy = [](const Component& from, Component& to, const CopyMap& copies) {
            CopyValue(static_cast<const T&>(from).*Member::pointer, static_cast<T&>(to).*Member::pointer, copies);
        };
    }
    fields.push_back(field);
}

template <auto method>
struct MethodBinding {
    template <class Owner, class Result, class... Args>
    static std::any Bind(Component& component, Result (Owner::*)(Args...)) {
        return Callback<Args...>(dynamic_cast<Owner*>(&component), method);
    }
    template <class Owner, class Result, class... Args>
    static std::any Bind(Component& component, Result (Owner::*)(Args...) const) {
        return Callback<Args...>(dynamic_cast<Owner*>(&component), method);
    }
    template <class Owner, class Result, class Arg>
    static Callback<> BindWithArgument(Component& component, std::string_view text, Result (Owner::*)(Arg)) {
        std::decay_t<Arg> value{};
        ParseValue(text, value);
        auto* owner = dynamic_cast<Owner*>(&component);
        return Callback<>(owner, [owner, value]() mutable { (owner->*method)(value); });
    }
};

template <class Arg>
concept ArgumentFromText = std::is_arithmetic_v<std::decay_t<Arg>> || std::is_same_v<std::decay_t<Arg>, std::string> ||
                           DescribedEnum<std::decay_t<Arg>>;
template <class Owner, class Result, class Arg>
constexpr bool CanParseArgument(Result (Owner::*)(Arg)) {
    return ArgumentFromText<Arg>;
}
constexpr bool CanParseArgument(...) {
    return false;
}

template <class T>
ComponentType ComponentType::Make() {
    ComponentType type;
    type.name = DemangledName(typeid(T).name());
    if (auto colon = type.name.rfind("::"); colon != std::string::npos) {
        type.namespaceName = type.name.substr(0, colon);
        type.name = type.name.substr(colon + 2);
    }
    type.make = [] { return std::unique_ptr<Component>(std::make_unique<T>()); };
    type.overridesOnFixedStep = ENGINE_OVERRIDES(T, OnFixedStep);
    type.overridesOnFrame = ENGINE_OVERRIDES(T, OnFrame);
    type.overridesOnLateFrame = ENGINE_OVERRIDES(T, OnLateFrame);
    if constexpr (Described<T>) {
        using namespace boost::describe;
        boost::mp11::mp_for_each<DescribedMembers<T>>([&](auto member) { AddField<T>(type.fields, member); });
        boost::mp11::mp_for_each<describe_members<T, mod_any_access | mod_inherited | mod_function>>([&](auto member) {
            using Member = decltype(member);
            Method method{
                Member::name,
                [](Component& component) { return MethodBinding<Member::pointer>::Bind(component, Member::pointer); },
                nullptr};
            if constexpr (CanParseArgument(Member::pointer))
                method.makeCallbackWithArgument = [](Component& component, std::string_view text) {
                    return MethodBinding<Member::pointer>::BindWithArgument(component, text, Member::pointer);
                };
            type.methods.push_back(method);
        });
    }
    return type;
}

template <class T>
const ComponentType& ComponentType::Of() {
    static const ComponentType type = Make<T>();
    return type;
}

template <class T>
T* Component::As() {
    constexpr auto unknown = std::numeric_limits<std::ptrdiff_t>::min(), none = unknown + 1;
    // Caches the results of dynamic_cast for each component type: the offset in bytes from the Component pointer to the
    // T pointer. The index is ComponentType::number.
    static std::vector<std::ptrdiff_t> offsets;
    if (offsets.size() <= type->number)
        offsets.resize(type->number + 1, unknown);
    auto& offset = offsets[type->number];
    auto* begin = reinterpret_cast<std::byte*>(this);
    if (offset == unknown) {
        auto* found = dynamic_cast<T*>(this);
        offset = found ? reinterpret_cast<std::byte*>(found) - begin : none;
    }
    return offset == none ? nullptr : reinterpret_cast<T*>(begin + offset);
}

} // namespace engine
