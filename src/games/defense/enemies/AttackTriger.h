#pragma once

#include "games/defense/enemies/EnemyAttack.h"

#include "engine/physics/Collider.h"

namespace games::defense {

/// Marks the area in which groups of enemies attack. The groups stop attacking when this component is disabled.
class AttackTriger : public engine::Component {
public:
    void OnTriggerStay(engine::Collider& other) override {
        auto* attack = other.GetObject().Get<EnemyAttack>();
        if (!attack || std::ranges::find(armed, attack, &engine::Ref<EnemyAttack>::Get) != armed.end())
            return;
        std::erase_if(armed, [](auto& gone) { return !gone; });
        attack->AttackReady();
        armed.emplace_back(attack);
    }
    void OnDisabled() override {
        for (auto& attack : armed)
            if (attack)
                attack->AttackUnready();
        armed.clear();
    }

private:
    std::vector<engine::Ref<EnemyAttack>> armed;

    BOOST_DESCRIBE_CLASS(AttackTriger, (Component), (), (), ())
};

} // namespace games::defense
