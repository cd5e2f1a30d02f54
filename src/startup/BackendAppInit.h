#pragma once

#include "engine/scene/Component.h"

namespace startup {

/// Lets the backend look after itself as soon as a scene with this starts, so that damage doesn't first show where
/// somebody wants to read something.
class BackendAppInit : public engine::Component {
public:
    void OnStarted() override;

    BOOST_DESCRIBE_CLASS(BackendAppInit, (Component), (), (), ())
};

} // namespace startup
