#include "games/defense/enemies/Weapon.h"

#include "games/defense/field/IGetDamage.h"

namespace games::defense {

void Weapon::SetEnable(bool isEnabled) {
    Get<engine::Collider>()->SetEnabled(isEnabled);
}

void Weapon::OnTriggerEnter(engine::Collider& other) {
    auto* struck = other.GetObject().Get<IGetDamage>();
    if (!struck)
        return;
    SetEnable(false);
    struck->setDamage(damage);
}

} // namespace games::defense
