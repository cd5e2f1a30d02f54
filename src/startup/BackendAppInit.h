#pragma once

#include "engine/scene/Component.h"

namespace startup {

/// Checks and repairs the backend's data when the component starts, so that damage is found before the data is needed.
class BackendAppInit : public engine::Component {
public:
    void OnStarted() override;

    BOOST_DESCRIBE_CLASS(BackendAppInit, (Component), (), (), ())
};

} // namespace startup
