#pragma once

namespace games::defense {

/// Interface of objects that a creature's weapon can damage.
class IGetDamage {
public:
    virtual ~IGetDamage() = default;
    virtual void Death() = 0;
    virtual void setDamage(float damage) = 0;
    virtual float Health() const = 0;
};

} // namespace games::defense
