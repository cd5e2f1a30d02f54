#pragma once

#include "engine/core/Event.h"

namespace games::defense {

/// Interface of objects that report hits on the castle. Each hit raises OnDestructionEvent, which makes a section of
/// the castle wall collapse. In the forest game, the event means that enemies have reached the player.
class IHaveDestructionEvent {
public:
    virtual ~IHaveDestructionEvent() = default;
    engine::Event<> OnDestructionEvent;
};

/// Interface of objects that report when a section of the castle wall can be rebuilt.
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
