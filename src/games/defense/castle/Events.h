#pragma once

#include "engine/core/Event.h"

namespace games::defense {

/// Interface of objects that report hits on the castle.
class IHaveDestructionEvent {
public:
    virtual ~IHaveDestructionEvent() = default;
    engine::Event<> OnDestructionEvent;
};

/// Interface of objects that report when a section of the wall can be rebuilt.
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
