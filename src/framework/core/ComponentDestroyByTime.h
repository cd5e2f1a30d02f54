#pragma once

#include "framework/core/Component.h"

namespace framework::core {

/// Takes its object away after some time, for good or only out of sight. A hidden one counts anew when it comes back.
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
