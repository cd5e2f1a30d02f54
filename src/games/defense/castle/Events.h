#pragma once

#include "engine/core/Event.h"

namespace games::defense {

/// Tells when an enemy has got through.
class IHaveDestructionEvent {
public:
    virtual ~IHaveDestructionEvent() = default;
    engine::Event<> OnDestructionEvent;
};

/// Tells when something may be rebuilt.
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
