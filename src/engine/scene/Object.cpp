#include "engine/scene/Object.h"

#include "engine/core/Clock.h"
#include "engine/scene/World.h"

namespace engine {

Object::Object(Scene& scene, std::string name) : name(std::move(name)), scene(&scene) {}
Object::~Object() = default;

std::string Object::Path() const {
    return parent ? parent->Path() + "/" + name : name;
}

std::vector<std::unique_ptr<Object>>& Object::Siblings() const {
    return parent ? parent->children : scene->roots;
}

std::vector<Object*> Object::Children() const {
    std::vector<Object*> list;
    list.reserve(children.size());
    for (auto& child : children)
        list.push_back(child.get());
    return list;
}

static auto IteratorTo(std::vector<std::unique_ptr<Object>>& list, const Object* object) {
    return std::ranges::find(list, object, &std::unique_ptr<Object>::get);
}

void Object::SetSiblingIndex(size_t index) {
    auto& siblings = Siblings();
    auto from = IteratorTo(siblings, this);
    if (from == siblings.end())
        return;
    auto to = siblings.begin() + std::min(index, siblings.size() - 1);
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
}

Object* Object::FindChild(std::string_view path) const {
    auto slash = path.find('/');
    auto first = path.substr(0, slash);
    for (auto& child : children) {
        if (child->name != first)
            continue;
        Object* found = slash == path.npos ? child.get() : child->FindChild(path.substr(slash + 1));
        if (found)
            return found;
    }
    return nullptr;
}

Object& Object::Root() {
    return parent ? parent->Root() : *this;
}

bool Object::IsInSubtreeOf(const Object& other) const {
    return this == &other || (parent && parent->IsInSubtreeOf(other));
}

Object& Object::AddChild(std::string childName) {
    auto& child = *children.emplace_back(std::make_unique<Object>(*scene, std::move(childName)));
    child.parent = this;
    child.activeInHierarchy = activeInHierarchy;
    child.transform.MarkChanged();
    return child;
}

Component& Object::Add(const ComponentType& type) {
    auto& component = *components.emplace_back(type.make());
    component.object = this;
    component.type = &type;
    if (activeInHierarchy)
        World::Get().lifecycle.Activate(component);
    return component;
}

std::unique_ptr<Object> Object::Detach() {
    auto& siblings = Siblings();
    auto iterator = IteratorTo(siblings, this);
    auto owned = std::move(*iterator);
    siblings.erase(iterator);
    parent = nullptr;
    return owned;
}

void Object::SetSubtreeScene(Scene& to) {
    scene = &to;
    for (auto& child : children)
        child->SetSubtreeScene(to);
}

void Object::SetParent(Object* to, bool keepWorldTransform) {
    MoveTo(to, to ? *to->scene : *scene, keepWorldTransform);
}

void Object::MoveTo(Object* to, Scene& newScene, bool keepWorldTransform) {
    if (isBeingDestroyed || (to == parent && &newScene == scene) ||
        (to && (to->isBeingDestroyed || to->IsInSubtreeOf(*this))))
        return;
    ++World::Get().hierarchyVersion;
    glm::vec3 position = transform.Position(), scale = transform.Scale();
    glm::quat rotation = transform.Rotation();
    auto owned = Detach();
    (to ? to->children : newScene.roots).push_back(std::move(owned));
    parent = to;
    if (&newScene != scene)
        SetSubtreeScene(newScene);
    transform.MarkChanged();
    if (keepWorldTransform) {
        glm::vec3 outer = to ? to->transform.Scale() : glm::vec3(1);
        transform.SetLocalScale(
            {outer.x ? scale.x / outer.x : 0, outer.y ? scale.y / outer.y : 0, outer.z ? scale.z / outer.z : 0});
        transform.SetRotation(rotation);
        transform.SetPosition(position);
    }
    UpdateActive();
}

void Object::SetActive(bool on) {
    if (active == on || isBeingDestroyed)
        return;
    active = on;
    UpdateActive();
}

void Object::UpdateActive() {
    bool now = active && (parent ? parent->activeInHierarchy : scene->live);
    if (now == activeInHierarchy)
        return;
    if (now)
        World::Get().lifecycle.Activate({this});
    else
        World::Get().lifecycle.Deactivate(*this);
}

void Object::MarkSubtreeDestroyed(std::vector<Component*>& withRoutines) {
    isBeingDestroyed = true;
    EndLifetime();
    for (auto& component : components) {
        component->isBeingDestroyed = true;
        component->EndLifetime();
        if (!component->routines.empty())
            withRoutines.push_back(component.get());
    }
    for (auto& child : children)
        child->MarkSubtreeDestroyed(withRoutines);
}

void Object::Destroy() {
    if (isBeingDestroyed)
        return;
    std::vector<Component*> withRoutines;
    MarkSubtreeDestroyed(withRoutines);
    World::Get().lifecycle.QueueDestroy(Detach());
    // Stop the routines last, because this runs the destructors of their local variables, which may change the scene.
    for (auto* component : withRoutines)
        component->StopAllRoutines();
}

void Object::DestroyChildren() {
    for (auto* child : Children())
        child->Destroy();
}

void Object::DestroyAfter(float seconds) {
    World::Get().lifecycle.QueueDestroyAt(Clock::Get().Time() + seconds, *this);
}

} // namespace engine
