#pragma once

#include "game_host/core/ApplicationManager.h"
#include "game_host/core/GameComponent.h"

namespace games::hunt {

inline const game_host::DragonHuntConfigData& HuntSettings() {
    return game_host::ApplicationManager::Instance().Configs().Config()->Game.DragonHunt;
}

/// Base class for components that exist only once per scene. Instance() returns null if there is none.
///
///     class MainCamera : public engine::Component, public Single<MainCamera> {
///         void OnCreated() override { Publish(); }
///     };
template <class T>
class Single {
public:
    static T* Instance() { return current; }

protected:
    void Publish() { current = static_cast<T*>(this); }

private:
    static inline engine::Ref<T> current;
};

} // namespace games::hunt
