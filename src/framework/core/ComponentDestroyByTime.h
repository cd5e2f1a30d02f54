#pragma once

#include "framework/core/Component.h"

namespace framework::core {

/// Destroys its object after `DestroyTime`, or only hides it if `Hide` is true. When a hidden object is shown again,
/// the countdown restarts.
class ComponentDestroyByTime : public Component {
public:
    bool Hide = false;
    float DestroyTime = 0; ///< seconds

    void OnInit() override { ApplyPlayOnInit(); }
    void OnUpdate(float seconds) override;

private:
    float timer = 0;

    BOOST_DESCRIBE_CLASS(ComponentDestroyByTime, (Component), (Hide, DestroyTime), (), ())
};

} // namespace framework::core
