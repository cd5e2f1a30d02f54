#include "engine/scene/ComponentType.h"

#include "engine/scene/Object.h"

#include <boost/core/demangle.hpp>

namespace engine {

static std::vector<const ComponentType*>& RegisteredTypes() {
    static std::vector<const ComponentType*> types;
    return types;
}

std::string DemangledName(const char* name) {
    return boost::core::demangle(name);
}

void ComponentType::Register(const ComponentType& type) {
    if (std::ranges::find(RegisteredTypes(), &type) == RegisteredTypes().end())
        RegisteredTypes().push_back(&type);
}

const ComponentType& ComponentType::Find(std::string_view name, const std::vector<std::string>& namespaces) {
    const ComponentType* found = nullptr;
    std::string elsewhere;
    for (auto* type : RegisteredTypes()) {
        if (type->name != name)
            continue;
        if (type->namespaceName != "engine" && std::ranges::find(namespaces, type->namespaceName) == namespaces.end()) {
            elsewhere += (elsewhere.empty() ? "" : " or ") + type->namespaceName;
            continue;
        }
        if (found)
            throw SceneError("component \"" + std::string(name) + "\" is ambiguous: the namespaces " +
                             found->namespaceName + " and " + type->namespaceName + " both have one");
        found = type;
    }
    if (!found)
        throw SceneError(elsewhere.empty() ? "unknown component \"" + std::string(name) + "\""
                                           : "to use the component \"" + std::string(name) + "\", add the namespace " +
                                                 elsewhere + " to the scene's attribute \"uses\"");
    return *found;
}

const ComponentType::Field* ComponentType::FindField(std::string_view fieldName) const {
    auto found = std::ranges::find(fields, fieldName, &Field::name);
    return found == fields.end() ? nullptr : &*found;
}

const ComponentType::Method* ComponentType::FindMethod(std::string_view methodName) const {
    auto found = std::ranges::find(methods, methodName, &Method::name);
    return found == methods.end() ? nullptr : &*found;
}

void ComponentType::Connect(Component& source, const EventLink& link) {
    auto* field = source.GetType().FindField(link.event);
    if (!link.target || !field || !field->connect)
        throw SceneError(source.GetType().name + " has no event \"" + link.event + "\"");
    auto fullName = link.target->GetType().name + "." + link.method;
    auto* method = link.target->GetType().FindMethod(link.method);
    if (!method)
        throw SceneError("unknown method \"" + fullName + "\"");
    if (link.argument && !method->makeCallbackWithArgument)
        throw SceneError("\"" + fullName + "\" takes no argument");
    std::any callback = link.argument ? std::any(method->makeCallbackWithArgument(*link.target, *link.argument))
                                      : method->makeCallback(*link.target);
    if (!field->connect(source, callback, *link.target))
        throw SceneError("the arguments of \"" + fullName + "\" do not fit \"" + link.event + "\"");
}

bool TryCallByName(Component& component, std::string_view name) {
    auto* method = component.GetType().FindMethod(name);
    if (!method)
        return false;
    auto callback = method->makeCallback(component);
    auto* plain = std::any_cast<Callback<>>(&callback);
    if (!plain)
        return false;
    (*plain)();
    return true;
}

std::vector<float> ParseNumbers(std::string_view text) {
    std::vector<float> numbers;
    std::string spaced(text);
    std::ranges::replace(spaced, ',', ' ');
    for (auto& part : Split(spaced, " "))
        if (!part.empty())
            ParseValue(part, numbers.emplace_back());
    return numbers;
}

static std::map<std::string, Color, std::less<>>& NamedColors() {
    static std::map<std::string, Color, std::less<>> colors;
    return colors;
}

void RegisterColorName(const std::string& name, Color color) {
    NamedColors()[name] = color;
}

Color ParseColor(std::string_view text) {
    if (auto named = NamedColors().find(text); named != NamedColors().end())
        return named->second;
    if (text.starts_with('#')) {
        unsigned code = 0;
        auto digits = text.substr(1);
        auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), code, 16);
        if (error != std::errc() || end != digits.data() + digits.size() || (digits.size() != 6 && digits.size() != 8))
            throw SceneError("expected #RRGGBB or #RRGGBBAA, found \"" + std::string(text) + "\"");
        if (digits.size() == 6)
            code = code << 8 | 0xff;
        return Color(code >> 24, code >> 16 & 0xff, code >> 8 & 0xff, code & 0xff) / 255.f;
    }
    std::vector<float> numbers;
    try {
        numbers = ParseNumbers(text);
    } catch (const SceneError&) {
        // The text may be a misspelt colour name. The check below reports it.
    }
    if (numbers.size() != 3 && numbers.size() != 4)
        throw SceneError("expected a colour, found \"" + std::string(text) + "\"");
    return {numbers[0], numbers[1], numbers[2], numbers.size() == 4 ? numbers[3] : 1};
}

Component* FindComponent(Object& object, const std::function<bool(Component&)>& fits) {
    for (auto& component : object.Components())
        if (fits(*component))
            return component.get();
    return nullptr;
}

} // namespace engine
