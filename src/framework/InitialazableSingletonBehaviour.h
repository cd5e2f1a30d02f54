#pragma once

#include "engine/core/Log.h"
#include "engine/scene/World.h"

namespace framework {

/// A manager: a component of which there is one, from its Initialize at start-up to the end of the application.
/// `class T : public InitialazableSingletonBehaviour<T>`, with Init and Destroy as set-up and tear-down.
template <class T>
class InitialazableSingletonBehaviour : public engine::Component {
public:
    ~InitialazableSingletonBehaviour() override {
        if (instance == this)
            instance = nullptr;
    }

    /// None before Initialize.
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

    /// Its object stays.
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
