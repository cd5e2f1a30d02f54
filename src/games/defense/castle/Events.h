#pragma once

#include "engine/core/Event.h"

namespace games::defense {

/// Raises an event when the castle is hit.
class IHaveDestructionEvent {
public:
    virtual ~IHaveDestructionEvent() = default;
    engine::Event<> OnDestructionEvent;
};

/// Raises an event when a destroyed piece can be rebuilt.
class IHaveRecoveryEvent {
public:
    virtual ~IHaveRecoveryEvent() = default;
    engine::Event<> OnRecoveryEvent;
};

class IDestroyed {
public:
    virtual ~IDestroyed() = default;
    virtual void DestroyObject() = 0;
};

class IRecovery {
public:
    virtual ~IRecovery() = default;
    virtual void RecoveryObject() = 0;
};

} // namespace games::defense
