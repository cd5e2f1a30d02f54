#pragma once

#include "framework/core/Component.h"

namespace framework::core {

/// Destroys or hides its object after some time. Restarts the timer when a hidden object is shown again.
class ComponentDestroyByTime : public Component {
public:
    bool Hide = false;
    float DestroyTime = 0; ///< seconds

    void OnInit() override { PlayFromStart(); }
    void OnUpdate(float seconds) override;

private:
    float timer = 0;

    BOOST_DESCRIBE_CLASS(ComponentDestroyByTime, (Component), (Hide, DestroyTime), (), ())
};

} // namespace framework::core
