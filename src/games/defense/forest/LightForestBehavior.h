#pragma once

#include "games/defense/forest/TreeMaterialChanger.h"

namespace games::defense {

/// Makes trees look evil, one after another, and restores them in reverse order. The trees must be descendants of this
/// object.
class LightForestBehavior : public engine::Component {
public:
    void SetEvil() {
        if (evilTreeCount < treeChangers.size())
            treeChangers[evilTreeCount++]->ChangeMaterial(true);
    }
    void UnsetEvil() {
        if (evilTreeCount > 0)
            treeChangers[--evilTreeCount]->ChangeMaterial(false);
    }

    void OnCreated() override {
        for (auto* tree : GetObject().GetAllInSubtree<TreeMaterialChanger>())
            treeChangers.emplace_back(tree);
    }

private:
    std::vector<engine::Ref<TreeMaterialChanger>> treeChangers;
    size_t evilTreeCount = 0;

    BOOST_DESCRIBE_CLASS(LightForestBehavior, (Component), (), (), ())
};

} // namespace games::defense
