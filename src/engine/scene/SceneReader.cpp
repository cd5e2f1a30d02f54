#include "engine/scene/SceneReader.h"

#include "engine/assets/AssetFiles.h"
#include "engine/assets/XmlAsset.h"
#include "engine/scene/TreeCopy.h"

namespace engine {

static std::string ScenePath(const std::string& name) {
    return "scenes/" + name + ".scene.xml";
}

std::string ReadSceneText(const std::string& name) {
    auto text = ReadAsset(ScenePath(name));
    if (!text)
        throw SceneError(ScenePath(name) + ": not found");
    return std::move(*text);
}

class SceneReader {
public:
    SceneReader(const std::string& name, const std::string& text) : file(ScenePath(name)), text(text) {
        scene = std::make_unique<Scene>(name);
    }

    std::unique_ptr<Scene> Read() {
        pugi::xml_document document;
        auto result =
            document.load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_ws_pcdata_single);
        if (!result)
            throw SceneError(LocationOf(size_t(result.offset)) + result.description());
        if (IsNestedTooDeeply(document))
            throw SceneError(LocationOf(0) + "nested too deeply");
        auto root = document.child("scene");
        if (!root)
            throw SceneError(LocationOf(0) + "expected a <scene>");
        for (auto& space : Split(root.attribute("uses").value(), " "))
            namespaces.push_back(space);
        for (auto node : root.children())
            RunWithErrorLocation(node, [&] { ReadRootObject(node); });
        for (auto& [node, component] : pendingComponents)
            RunWithErrorLocation(node, [&, node = node, component = component] { SetFields(node, *component); });
        for (auto& [node, component, event, links] : pendingLinks)
            RunWithErrorLocation(node, [&, component = component, &event = event, &links = links] {
                Connect(*component, event, links);
            });
        return std::move(scene);
    }

private:
    struct Attribute;
    struct Element;
    struct PendingComponent {
        pugi::xml_node node;
        Component* component;
    };
    struct PendingLink {
        pugi::xml_node node;
        Component* component;
        std::string event;
        std::string links;
    };

    std::string LocationOf(size_t offset) const {
        auto line = 1 + std::count(text.begin(), text.begin() + ptrdiff_t(std::min(offset, text.size())), '\n');
        return file + ":" + std::to_string(line) + ": ";
    }

    /// Calls `work`, and adds the node's file and line to any error.
    template <class Work>
    void RunWithErrorLocation(pugi::xml_node node, Work work) {
        try {
            work();
        } catch (const ErrorWithLocation&) {
            throw;
        } catch (const std::exception& error) {
            throw ErrorWithLocation(LocationOf(size_t(node.offset_debug())) + error.what());
        }
    }
    struct ErrorWithLocation : SceneError {
        using SceneError::SceneError;
    };

    void ReadRootObject(pugi::xml_node node) {
        if (node.type() == pugi::node_element)
            ReadObject(node, nullptr);
    }

    void ReadObject(pugi::xml_node node, Object* parent) {
        if (std::string_view(node.name()) != "object")
            throw SceneError("expected an <object>, found <" + std::string(node.name()) + ">");
        auto* prototypeName = node.attribute("template").value();
        std::unique_ptr<Object> made;
        if (*prototypeName)
            made = CopyTree(World::Get().Template(prototypeName), *scene);
        else
            made = std::make_unique<Object>(*scene, "object");
        Object& object = *made;
        object.parent = parent;
        (parent ? parent->children : scene->roots).push_back(std::move(made));
        for (auto attribute : node.attributes())
            SetAttribute(object, attribute.name(), attribute.value());
        namedObjects.emplace_back(*node.attribute("id").value() ? node.attribute("id").value() : object.name, &object);
        ReadContent(node, object, object.components.size());
    }

    void SetAttribute(Object& object, std::string_view name, std::string_view value) {
        auto& transform = object.transform;
        if (name == "name")
            object.name = value;
        else if (name == "active")
            ParseValue(value, object.active);
        else if (name == "layer")
            ParseValue(value, object.layer);
        else if (name == "size")
            ParseValue(value, object.size);
        else if (name == "position")
            transform.SetLocalPosition(ReadVector(value, 0));
        else if (name == "rotation")
            transform.SetLocalEuler(ReadVector(value, 0));
        else if (name == "scale")
            transform.SetLocalScale(ReadVector(value, 1));
        else if (name != "id" && name != "template")
            throw SceneError("unknown attribute \"" + std::string(name) + "\"");
    }

    /// Parses "x y" or "x y z". If `defaultZ` is 1, the text is a scale, and may also be a single number, which applies
    /// to all axes.
    static glm::vec3 ReadVector(std::string_view value, float defaultZ) {
        auto numbers = ParseNumbers(value);
        if (numbers.size() == 1 && defaultZ == 1)
            return glm::vec3(numbers[0]);
        if (numbers.size() != 2 && numbers.size() != 3)
            throw SceneError("expected 2 or 3 numbers, found \"" + std::string(value) + "\"");
        return {numbers[0], numbers[1], numbers.size() == 3 ? numbers[2] : defaultZ};
    }

    /// Reads an object's components and child objects. The first `inheritedCount` components come from a template. If
    /// an element such as <Label> has the type of one of these components, it changes this component instead of adding
    /// another one.
    void ReadContent(pugi::xml_node node, Object& object, size_t inheritedCount) {
        std::vector<bool> overridden(inheritedCount);
        for (auto child : node.children()) {
            if (child.type() != pugi::node_element)
                continue;
            RunWithErrorLocation(child, [&] {
                std::string_view name = child.name();
                if (name == "object")
                    ReadObject(child, &object);
                else if (name == "at")
                    ReadDescendantChanges(child, object);
                else
                    ReadComponent(child, object, overridden);
            });
        }
    }

    void ReadDescendantChanges(pugi::xml_node node, Object& object) {
        Object* target = object.FindChild(node.attribute("path").value());
        if (!target)
            throw SceneError("no object at \"" + std::string(node.attribute("path").value()) + "\"");
        for (auto attribute : node.attributes())
            if (std::string_view(attribute.name()) != "path")
                SetAttribute(*target, attribute.name(), attribute.value());
        ReadContent(node, *target, target->components.size());
    }

    void ReadComponent(pugi::xml_node node, Object& object, std::vector<bool>& overridden) {
        auto& type = ComponentType::Find(node.name(), namespaces);
        for (size_t i = 0; i < overridden.size(); ++i) {
            if (overridden[i] || object.components[i]->type != &type)
                continue;
            overridden[i] = true;
            pendingComponents.push_back({node, object.components[i].get()});
            return;
        }
        pendingComponents.push_back({node, &object.Add(type)});
    }

    void SetFields(pugi::xml_node node, Component& component);
    void SetField(pugi::xml_node node, Component& component, std::string_view name, const SceneFileValue& value,
                  std::vector<std::string_view>& seen);

    Object& FindObject(std::string_view reference) const {
        if (!reference.starts_with('#'))
            return World::Get().Template(std::string(reference));
        auto path = reference.substr(1);
        auto slash = path.find('/');
        auto first = path.substr(0, slash);
        Object* found = nullptr;
        for (auto& [name, object] : namedObjects) {
            if (name != first)
                continue;
            if (found)
                throw SceneError("several objects are called \"#" + std::string(first) + "\"");
            found = object;
        }
        if (found && slash != path.npos)
            found = found->FindChild(path.substr(slash + 1));
        if (!found)
            throw SceneError("no object is called \"" + std::string(reference) + "\"");
        return *found;
    }

    void Connect(Component& source, const std::string& event, const std::string& links) {
        for (auto& each : Split(links, ";"))
            if (auto link = Trim(each); !link.empty())
                ConnectLink(source, event, link);
    }

    void ConnectLink(Component& source, const std::string& event, std::string_view text) {
        EventLink link{event, nullptr, "", std::nullopt};
        auto open = text.find('(');
        if (open != text.npos && text.ends_with(')'))
            link.argument = text.substr(open + 1, text.size() - open - 2);
        auto call = text.substr(0, open);
        auto dot = call.rfind('.');
        if (dot == call.npos)
            throw SceneError("expected \"Type.Method\" or \"#name.Method\", found \"" + std::string(text) + "\"");
        link.method = call.substr(dot + 1);
        link.target = &FindTarget(source, call.substr(0, dot), link.method);
        source.links.push_back(link);
        ComponentType::Connect(source, link);
    }

    Component& FindTarget(Component& source, std::string_view target, std::string_view method) const {
        if (!target.starts_with('#')) {
            for (Object* object = source.object; object; object = object->parent)
                if (auto* found = FindComponent(*object, [&](auto& each) { return each.type->name == target; }))
                    return *found;
            throw SceneError("no component \"" + std::string(target) + "\" in " + source.object->Path() +
                             " or its parents");
        }
        auto dot = target.find('.');
        auto type = dot == target.npos ? std::string_view() : target.substr(dot + 1);
        Object& object = FindObject(target.substr(0, dot));
        Component* found = nullptr;
        for (auto& each : object.components) {
            if (type.empty() ? !each->type->FindMethod(method) : each->type->name != type)
                continue;
            if (found)
                throw SceneError("several components match \"" + std::string(target) + "\"");
            found = each.get();
        }
        if (!found)
            throw SceneError(type.empty() ? "no component of \"" + std::string(target) + "\" has a method \"" +
                                                std::string(method) + "\""
                                          : "no component \"" + std::string(type) + "\" in " + object.Path());
        return *found;
    }

    std::string file;
    const std::string& text;
    std::unique_ptr<Scene> scene;
    std::vector<std::string> namespaces;
    std::vector<std::pair<std::string, Object*>> namedObjects;
    std::vector<PendingComponent> pendingComponents;
    std::vector<PendingLink> pendingLinks;
};

struct SceneReader::Attribute : SceneFileValue {
    const SceneReader& reader;
    std::string_view value;

    Attribute(const SceneReader& reader, std::string_view value) : reader(reader), value(value) {}
    std::string_view Text() const override { return value; }
    void ForEachField(const std::function<void(std::string_view, const SceneFileValue&)>&) const override {
        throw SceneError("write this value as a child element, not as an attribute, because it has several fields");
    }
    Object& FindObject(std::string_view reference) const override { return reader.FindObject(reference); }
};

struct SceneReader::Element : Attribute {
    pugi::xml_node node;

    Element(const SceneReader& reader, pugi::xml_node node) : Attribute(reader, node.text().get()), node(node) {}
    void ForEachField(const std::function<void(std::string_view, const SceneFileValue&)>& visit) const override {
        for (auto attribute : node.attributes())
            visit(attribute.name(), Attribute(reader, attribute.value()));
        for (auto child : node.children())
            if (child.type() == pugi::node_element)
                visit(child.name(), Element(reader, child));
    }
};

void SceneReader::SetFields(pugi::xml_node node, Component& component) {
    std::vector<std::string_view> seen;
    for (auto attribute : node.attributes())
        SetField(node, component, attribute.name(), Attribute(*this, attribute.value()), seen);
    for (auto child : node.children())
        if (child.type() == pugi::node_element)
            RunWithErrorLocation(child, [&] { SetField(child, component, child.name(), Element(*this, child), seen); });
}

void SceneReader::SetField(pugi::xml_node node, Component& component, std::string_view name,
                           const SceneFileValue& value, std::vector<std::string_view>& seen) {
    auto* field = component.type->FindField(name);
    if (!field)
        throw SceneError(component.type->name + " has no \"" + std::string(name) + "\"");
    if (field->connect) {
        pendingLinks.push_back({node, &component, std::string(name), std::string(value.Text())});
        return;
    }
    bool repeated = std::ranges::find(seen, name) != seen.end();
    seen.push_back(name);
    try {
        field->read(component, value, !repeated);
    } catch (const SceneError& error) {
        throw SceneError(std::string(name) + ": " + error.what());
    }
}

std::unique_ptr<Scene> ReadScene(const std::string& name, const std::string& text) {
    return SceneReader(name, text).Read();
}

} // namespace engine
