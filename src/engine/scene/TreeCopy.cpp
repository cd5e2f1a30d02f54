#include "engine/scene/TreeCopy.h"

#include <unordered_map>

namespace engine {

class TreeCopier : public CopyMap {
public:
    std::unique_ptr<Object> Copy(const Object& original, Scene& scene) {
        auto copy = CopyObject(original, scene);
        for (auto& [from, to] : componentCopies)
            for (auto& field : from->type->fields)
                field.copy(*from, *to, *this);
        for (auto& [from, to] : componentCopies)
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
        auto found = objectCopies.find(original);
        return found == objectCopies.end() ? original : found->second;
    }

    Component* Find(Component* original) const override {
        auto found = componentCopyIndices.find(original);
        return found == componentCopyIndices.end() ? original : componentCopies[found->second].second;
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
        objectCopies[&original] = copy.get();
        for (auto& component : original.components) {
            if (component->isBeingDestroyed)
                continue;
            componentCopyIndices[component.get()] = componentCopies.size();
            componentCopies.emplace_back(component.get(), &copy->Add(*component->type));
        }
        for (auto& child : original.children) {
            auto& added = copy->children.emplace_back(CopyObject(*child, scene));
            added->parent = copy.get();
        }
        return copy;
    }

    std::unordered_map<const Object*, Object*> objectCopies;
    std::unordered_map<const Component*, size_t> componentCopyIndices;
    std::vector<std::pair<const Component*, Component*>> componentCopies;
};

std::unique_ptr<Object> CopyTree(const Object& original, Scene& scene) {
    return TreeCopier().Copy(original, scene);
}

} // namespace engine
