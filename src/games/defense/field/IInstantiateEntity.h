#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// A spawner that reports each object that it creates.
class IInstantiateEntity {
public:
    virtual ~IInstantiateEntity() = default;

    engine::Event<engine::Object*> OnPrefabInstantiate;
};

} // namespace games::defense
