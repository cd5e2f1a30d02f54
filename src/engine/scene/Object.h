#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Transform.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

class Scene;

/// A node in a scene: a name, a transform, components and child objects, which it owns.
///
/// Destroy() makes every Ref to it null and hides it from searches at once. Its components still get OnDisabled and
/// OnDestroyed, at the end of the frame.
class Object final : public LifetimeTracked {
public:
    Object(Scene& scene, std::string name);
    ~Object();

    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }
    std::string Path() const; ///< names from the root, joined with "/"
    Scene& GetScene() const { return *scene; }

    bool IsActive() const { return active; } ///< can be true even if a parent is inactive
    bool IsActiveInHierarchy() const { return activeInHierarchy; }
    void SetActive(bool on);

    Object* Parent() const { return parent; }
    /// Moves the object to another parent. Null makes it a root of its scene.
    void SetParent(Object* to, bool keepWorldTransform = true);
    size_t ChildCount() const { return children.size(); }
    Object& Child(size_t index) const { return *children[index]; }
    std::vector<Object*> Children() const; ///< a copy, so that the children may be moved or destroyed while iterating
    void SetSiblingIndex(size_t index);
    /// Returns the first descendant with this relative path, such as "list/title".
    Object* FindChild(std::string_view path) const;
    Object& Root();
    bool IsInSubtreeOf(const Object& other) const; ///< also true if `other` is this object

    Object& AddChild(std::string childName);

    template <class T>
    T& Add() {
        return static_cast<T&>(Add(ComponentType::Of<T>()));
    }
    Component& Add(const ComponentType& type);

    // The following functions search for components by type or interface. A subtree includes the object itself.

    template <class T>
    T* Get() const;
    template <class T>
    std::vector<T*> GetAll() const;
    template <class T>
    T* GetInSubtree(bool inactiveToo = false) const;
    template <class T>
    std::vector<T*> GetAllInSubtree(bool inactiveToo = false) const;
    template <class T>
    T* GetInSelfOrParents() const;
    /// Calls visit(component) for each T.
    template <class T, class Visitor>
    void ForEachInSubtree(bool inactiveToo, Visitor&& visit) const;
    /// Calls visit(component) for each T, but skips deactivated objects and their descendants. This object's parents
    /// may be inactive, for example because their screen is still hidden.
    template <class T, class Visitor>
    void ForEachActiveInSubtree(Visitor&& visit) const;

    void Destroy();
    void DestroyChildren();
    void DestroyAfter(float seconds);

    const std::vector<std::unique_ptr<Component>>& Components() const { return components; }

    Transform transform{*this};
    glm::vec2 size{0}; ///< width and height of the object's rectangle in the UI
    int layer = 0;

private:
    friend class Component;
    friend class Lifecycle;
    friend class Scene;
    friend class SceneReader;
    friend class TreeCopier;
    friend class Transform;
    friend class World;

    std::unique_ptr<Object> Detach();
    void MoveTo(Object* to, Scene& newScene, bool keepWorldTransform);
    std::vector<std::unique_ptr<Object>>& Siblings() const;
    void MarkSubtreeDestroyed(std::vector<Component*>& withRoutines);
    void SetSubtreeScene(Scene& to);
    void UpdateActive();

    std::string name;
    Scene* scene;
    Object* parent = nullptr;
    std::vector<std::unique_ptr<Object>> children;
    std::vector<std::unique_ptr<Component>> components;
    bool active = true;
    bool activeInHierarchy = false;
    bool isBeingDestroyed = false; ///< if true, SetActive() and SetParent() do nothing
    bool destroyCallbacksStarted = false;
};

template <class T>
T* Object::Get() const {
    for (auto& component : components)
        if (auto* found = component->template As<T>(); found && !component->isBeingDestroyed)
            return found;
    return nullptr;
}

template <class T>
std::vector<T*> Object::GetAll() const {
    std::vector<T*> all;
    for (auto& component : components)
        if (auto* found = component->template As<T>(); found && !component->isBeingDestroyed)
            all.push_back(found);
    return all;
}

template <class T, class Visitor>
void Object::ForEachInSubtree(bool inactiveToo, Visitor&& visit) const {
    if (!inactiveToo && !activeInHierarchy)
        return;
    for (auto& component : components)
        if (auto* found = component->template As<T>(); found && !component->isBeingDestroyed)
            visit(*found);
    for (auto& child : children)
        child->template ForEachInSubtree<T>(inactiveToo, visit);
}

template <class T, class Visitor>
void Object::ForEachActiveInSubtree(Visitor&& visit) const {
    if (!active)
        return;
    for (auto& component : components)
        if (auto* found = component->template As<T>(); found && !component->isBeingDestroyed)
            visit(*found);
    for (auto& child : children)
        child->template ForEachActiveInSubtree<T>(visit);
}

template <class T>
T* Object::GetInSubtree(bool inactiveToo) const {
    if (!inactiveToo && !activeInHierarchy)
        return nullptr;
    if (T* found = Get<T>())
        return found;
    for (auto& child : children)
        if (T* found = child->template GetInSubtree<T>(inactiveToo))
            return found;
    return nullptr;
}

template <class T>
std::vector<T*> Object::GetAllInSubtree(bool inactiveToo) const {
    std::vector<T*> all;
    ForEachInSubtree<T>(inactiveToo, [&](T& found) { all.push_back(&found); });
    return all;
}

template <class T>
T* Object::GetInSelfOrParents() const {
    for (const Object* object = this; object; object = object->parent)
        if (T* found = object->Get<T>())
            return found;
    return nullptr;
}

template <class T>
T* Component::Get() const {
    return object->Get<T>();
}

} // namespace engine
