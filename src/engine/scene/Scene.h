#pragma once

#include "engine/scene/Object.h"

namespace engine {

/// A set of object trees that are loaded and unloaded together.
class Scene {
public:
    Scene(std::string name) : name(std::move(name)) {}
    Scene(const Scene&) = delete;

    const std::string& Name() const { return name; }
    Object& Add(std::string objectName); ///< adds an active root object
    std::vector<Object*> Roots() const;
    /// Returns the first object with this path from its root, such as "menu/list/title".
    Object* Find(std::string_view path) const;

private:
    friend class Lifecycle;
    friend class Object;
    friend class SceneReader;
    friend class TreeCopier;
    friend class World;

    std::string name;
    std::vector<std::unique_ptr<Object>> roots;
    bool live = false; ///< if false, all objects of the scene are inactive, for example while it is loading
};

} // namespace engine
