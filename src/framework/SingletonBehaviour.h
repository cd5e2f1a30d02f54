#pragma once

#include "engine/core/Log.h"
#include "engine/scene/World.h"

#include <mutex>

namespace framework {

/// Base class for singleton components. The instance is found in the scenes, or created if there is none. Derive T from
/// SingletonBehaviour<T>. If T overrides OnCreated(), it must also call the base class's function.
template <class T>
class SingletonBehaviour : public engine::Component {
public:
    /// Returns the instance. If it isn't known yet, searches the scenes for it, and creates it if they don't contain
    /// it. Returns null only after Shutdown().
    static T* Instance() {
        if (applicationIsQuitting) {
            engine::Log::Warning("[Singleton] Instance '" + FullName() +
                                 "' already destroyed on application quit. Won't create again - returning null.");
            return nullptr;
        }
        std::lock_guard guard(lock);
        if (!instance)
            Find();
        if (!instance)
            Make();
        return instance;
    }

    static void Shutdown() { applicationIsQuitting = true; }

    /// Replaces the current instance if Instance() had to create it. Components from scene files take precedence,
    /// because the files set their fields.
    void OnCreated() override {
        if (making || !autoCreatedInstance)
            return;
        autoCreatedInstance->GetObject().Destroy();
        autoCreatedInstance = nullptr;
        instance = static_cast<T*>(this);
    }

private:
    static std::string FullName() {
        const auto& type = engine::ComponentType::Of<T>();
        return type.namespaceName.empty() ? type.name : type.namespaceName + "::" + type.name;
    }

    static void Find() {
        const auto all = engine::World::Get().FindAll<T>();
        if (all.empty())
            return;
        instance = all.front();
        if (all.size() > 1)
            engine::Log::Error("[Singleton] Something went really wrong - there should never be more than 1 singleton! "
                               "Reopening the scene might fix it.");
    }

    static void Make() {
        making = true;
        auto& object = engine::World::Get().PersistentScene().Add("[Singleton] " + FullName());
        instance = &object.template Add<T>();
        autoCreatedInstance = instance;
        making = false;
        engine::Log::Info("[Singleton] An instance of " + FullName() + " was needed, so '" + object.Name() +
                          "' was created.");
    }

    static inline engine::Ref<T> instance;
    static inline engine::Ref<T> autoCreatedInstance; ///< the current instance if Make() created it, otherwise null
    static inline std::recursive_mutex lock;
    static inline bool making = false;
    static inline bool applicationIsQuitting = false;
};

} // namespace framework
