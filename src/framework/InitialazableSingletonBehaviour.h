#pragma once

#include "engine/core/Log.h"
#include "engine/scene/World.h"

namespace framework {

/// Base class for singleton manager components. Initialize() creates the instance, which can be used until
/// DeInitialize() or the end of the application. Derive T from InitialazableSingletonBehaviour<T>. T sets itself up in
/// Init() and cleans up in Destroy().
template <class T>
class InitialazableSingletonBehaviour : public engine::Component {
public:
    ~InitialazableSingletonBehaviour() override {
        if (instance == this)
            instance = nullptr;
    }

    /// Returns the instance, or null before Initialize() and after DeInitialize().
    static T* Instance() { return instance && !instance->Lifetime().expired() ? static_cast<T*>(instance) : nullptr; }

    static void Initialize() {
        if (Instance()) {
            engine::Log::Error("[" + Name() + "][Initialize] Other instance already Initialized, skip");
            return;
        }
        auto& object = engine::World::Get().PersistentScene().Add("[Singleton] " + Name());
        instance = &object.template Add<T>();
        instance->Init();
        engine::Log::Info("[" + Name() + "] Initialized");
    }

    /// Calls T's clean-up function Destroy(). Instance() then returns null, but the component and its object continue
    /// to exist.
    static void DeInitialize() {
        if (!instance)
            return;
        engine::Log::Info("[" + Name() + "] DeInitialize");
        instance->Destroy();
        instance = nullptr;
    }

    void OnDestroyed() final {
        if (instance != this)
            return;
        engine::Log::Info("[" + Name() + "] OnDestroyed");
        DeInitialize();
    }

protected:
    virtual void Init() = 0;
    virtual void Destroy() = 0;

private:
    static const std::string& Name() { return engine::ComponentType::Of<T>().name; }

    static inline InitialazableSingletonBehaviour* instance = nullptr;
};

} // namespace framework
