#pragma once

#include "framework/core/Component.h"

namespace framework::core {

/// Gives its rigid body a new random spin each time it plays.
class ComponentRandomRotate : public Component {
public:
    void OnInit() override { PlayFromStart(); }
    void Play() override;
    void Stop() override;

private:
    BOOST_DESCRIBE_CLASS(ComponentRandomRotate, (Component), (), (), ())
};

} // namespace framework::core
