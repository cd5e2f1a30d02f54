#pragma once

#include "engine/core/Event.h"

#include <string>

/// Interfaces that any game object can implement.
namespace framework::core {

class IPlayable {
public:
    virtual ~IPlayable() = default;
    virtual void Play() = 0;
    virtual void Stop() = 0;
};

/// An object that a ResourcePool can reuse.
class IPoolable {
public:
    virtual ~IPoolable() = default;
    engine::Event<> OnStateChanged;
    bool InUse = false;
};

class IScreen {
public:
    virtual ~IScreen() = default;
    virtual void Init() = 0;
    virtual void Uninit() = 0;
    virtual void Show() = 0;
    virtual void Close() = 0;
    std::string Id;
};

class IView {
public:
    virtual ~IView() = default;
    virtual void Show() = 0;
    virtual void Hide() = 0;
};

class IAidable {
public:
    virtual ~IAidable() = default;
    /// Returns the points that the player gains by touching this object. In the space game, returns the health that the
    /// player's ship gains.
    virtual int Aid() const = 0;
};

class IDamagable {
public:
    virtual ~IDamagable() = default;
    /// Returns the points that the player loses if hit by this object. In the space game, returns the health that a
    /// ship loses if hit.
    virtual int Damage() const = 0;
};

class ICollectable {
public:
    virtual ~ICollectable() = default;
    virtual void Collect() = 0;
};

class IExplosible {
public:
    virtual ~IExplosible() = default;
    virtual void Explode() = 0;
};

} // namespace framework::core
