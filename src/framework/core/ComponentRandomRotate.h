#pragma once

#include "framework/core/Component.h"

namespace framework::core {

/// Sets a random angular velocity on the object's rigid body when Play() is called.
class ComponentRandomRotate : public Component {
public:
    void OnInit() override { ApplyPlayOnInit(); }
    void Play() override;
    void Stop() override;

private:
    BOOST_DESCRIBE_CLASS(ComponentRandomRotate, (Component), (), (), ())
};

} // namespace framework::core
