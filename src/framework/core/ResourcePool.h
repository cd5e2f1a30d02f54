#pragma once

#include "engine/core/Log.h"
#include "engine/scene/SceneError.h"
#include "engine/scene/World.h"
#include "framework/core/GameInterfaces.h"

#include <stdexcept>
#include <string>
#include <vector>

namespace framework::core {

template <class T>
class Pool {
public:
    using List = std::vector<engine::Ref<T>>;

    virtual ~Pool() = default;
    virtual T& Get() = 0;
    virtual const List& GetAll() const = 0;
    virtual int Count() const = 0;
    virtual void Clear() = 0;
};

/// A pool of copies of a template, which grows when all are in use. The copies live as long as the scene. T is a
/// component that implements IPoolable.
template <class T>
class ResourcePool : public Pool<T> {
public:
    using typename Pool<T>::List;

    /// `path` is the name of the template.
    ResourcePool(const std::string& path, int fillBy) : ResourcePool(LoadTemplate(path), fillBy) {}
    ResourcePool(engine::Object* original, int fillBy) : original(original) {
        if (fillBy > 0 && !original)
            throw std::runtime_error("Pool error! The template is not an engine object.");
        for (int i = 0; i < fillBy; ++i)
            Add(engine::World::Get().Instantiate(*original));
    }

    /// Returns an unused copy of the template, and marks it as in use. If there is none, creates a copy and returns it
    /// unmarked. Call its Play() to mark it.
    T& Get() override {
        for (const auto& item : storage)
            if (item && !item->InUse) {
                item->InUse = true;
                return *item;
            }
        if (!original)
            throw std::runtime_error("");
        auto& copy = engine::World::Get().Instantiate(*original);
        copy.SetName("T_" + std::to_string(storage.size()));
        return Add(copy);
    }

    const List& GetAll() const override { return storage; }
    int Count() const override { return int(storage.size()); }
    void Clear() override { storage.clear(); }

private:
    static engine::Object* LoadTemplate(const std::string& path) {
        try {
            return &engine::World::Get().Template(path);
        } catch (const engine::SceneError& error) {
            engine::Log::Error(error.what());
            return nullptr;
        }
    }
    T& Add(engine::Object& copy) {
        T* item = copy.Get<T>();
        if (!item)
            throw std::runtime_error("Instantiated object is not poolable!");
        storage.push_back(item);
        return *item;
    }

    List storage; ///< in order of creation
    engine::Ref<engine::Object> original;
};

} // namespace framework::core
