#include "engine/scene/TreeCopy.h"

#include <unordered_map>

namespace engine {

class TreeCopier : public CopyMap {
public:
    std::unique_ptr<Object> Copy(const Object& original, Scene& scene) {
        auto copy = CopyObject(original, scene);
        for (auto& [from, to] : components)
            for (auto& field : from->type->fields)
                field.copy(*from, *to, *this);
        for (auto& [from, to] : components)
            for (auto link : from->links) {
                link.target = Find(link.target.Get());
                if (!link.target)
                    continue;
                to->links.push_back(link);
                ComponentType::Connect(*to, link);
            }
        return copy;
    }

    Object* Find(Object* original) const override {
        auto found = objects.find(original);
        return found == objects.end() ? original : found->second;
    }

    Component* Find(Component* original) const override {
        auto found = componentIndices.find(original);
        return found == componentIndices.end() ? original : components[found->second].second;
    }

private:
    std::unique_ptr<Object> CopyObject(const Object& original, Scene& scene) {
        auto copy = std::make_unique<Object>(scene, original.name);
        copy->active = original.active;
        copy->size = original.size;
        copy->layer = original.layer;
        copy->transform.SetLocalPosition(original.transform.LocalPosition());
        copy->transform.SetLocalRotation(original.transform.LocalRotation());
        copy->transform.SetLocalScale(original.transform.LocalScale());
        objects[&original] = copy.get();
        for (auto& component : original.components) {
            if (component->isBeingDestroyed)
                continue;
            componentIndices[component.get()] = components.size();
            components.emplace_back(component.get(), &copy->Add(*component->type));
        }
        for (auto& child : original.children) {
            auto& added = copy->children.emplace_back(CopyObject(*child, scene));
            added->parent = copy.get();
        }
        return copy;
    }

    std::unordered_map<const Object*, Object*> objects;
    std::unordered_map<const Component*, size_t> componentIndices;
    std::vector<std::pair<const Component*, Component*>> components;
};

std::unique_ptr<Object> CopyTree(const Object& original, Scene& scene) {
    return TreeCopier().Copy(original, scene);
}

} // namespace engine
