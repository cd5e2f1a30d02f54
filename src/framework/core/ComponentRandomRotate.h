#pragma once

#include "framework/core/Component.h"

namespace framework::core {

/// Makes the object's rigid body rotate around a random axis when Play() is called, with up to one turn per second.
class ComponentRandomRotate : public Component {
public:
    void OnInit() override { ApplyPlayOnInit(); }
    void Play() override;
    void Stop() override;

private:
    BOOST_DESCRIBE_CLASS(ComponentRandomRotate, (Component), (), (), ())
};

} // namespace framework::core
