#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Interface of spawners, which report each object that they create.
class IInstantiateEntity {
public:
    virtual ~IInstantiateEntity() = default;

    engine::Event<engine::Object*> OnPrefabInstantiate;
};

} // namespace games::defense
