#pragma once

#include "engine/render/Animator.h"
#include "engine/render/Visual.h"

namespace games::space {

/// Keeps everything off a ship while it is up.
class Shield : public engine::Component {
public:
    std::vector<engine::Ref<engine::Visual>> shieldRenderers; ///< a shield, then two glows
    engine::Ref<engine::Animator> animator; ///< has "ShieldUp" and "ShieldDown"
    engine::Ref<engine::Object> keptOffTemplate; ///< shows and tells that it has kept something off

    bool IsActive() const { return toggled; }
    void Toggle(bool on);
    void SetColor(engine::Color color);
    void KeepOff(); ///< something that came

private:
    bool toggled = false;

    BOOST_DESCRIBE_CLASS(Shield, (Component), (shieldRenderers, animator, keptOffTemplate), (), ())
};

} // namespace games::space
