#pragma once

#include "framework/core/Component.h"

namespace framework::core {

/// Sets its rigid body spinning, each time anew.
class ComponentRandomRotate : public Component {
public:
    void OnInit() override { PlayFromStart(); }
    void Play() override;
    void Stop() override;

private:
    BOOST_DESCRIBE_CLASS(ComponentRandomRotate, (Component), (), (), ())
};

} // namespace framework::core
