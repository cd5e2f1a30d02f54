#pragma once

#include "engine/scene/Object.h"

namespace engine {

/// A set of object trees that are loaded and unloaded together.
class Scene {
public:
    Scene(std::string name) : name(std::move(name)) {}
    Scene(const Scene&) = delete;

    const std::string& Name() const { return name; }
    Object& Add(std::string objectName); ///< a new, active root object
    std::vector<Object*> Roots() const;
    Object* Find(std::string_view path) const; ///< names joined with "/", from a root; the first match

private:
    friend class Lifecycle;
    friend class Object;
    friend class SceneReader;
    friend class TreeCopy;
    friend class World;

    std::string name;
    std::vector<std::unique_ptr<Object>> roots;
    bool live = false; ///< its objects get callbacks
};

} // namespace engine
