#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Something that makes things, and tells of each.
class IInstantiateEntity {
public:
    virtual ~IInstantiateEntity() = default;

    engine::Event<engine::Object*> OnPrefabInstantiate;
};

} // namespace games::defense
