#include "engine/scene/Scene.h"

namespace engine {

Object& Scene::Add(std::string objectName) {
    auto& object = *roots.emplace_back(std::make_unique<Object>(*this, std::move(objectName)));
    object.activeInHierarchy = live;
    return object;
}

std::vector<Object*> Scene::Roots() const {
    std::vector<Object*> list;
    for (auto& root : roots)
        list.push_back(root.get());
    return list;
}

Object* Scene::Find(std::string_view path) const {
    auto slash = path.find('/');
    for (auto& root : roots) {
        if (root->Name() != path.substr(0, slash))
            continue;
        Object* found = slash == path.npos ? root.get() : root->FindChild(path.substr(slash + 1));
        if (found)
            return found;
    }
    return nullptr;
}

} // namespace engine
