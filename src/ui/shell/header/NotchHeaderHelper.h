#pragma once

#include "engine/scene/Component.h"

namespace ui::shell {

/// Makes this object's widget as high as the phone's notch, so that the widgets below it aren't hidden by the notch.
class NotchHeaderHelper : public engine::Component {
public:
    void OnCreated() override { Setup(); }
    void OnEnabled() override { Setup(); }
    void OnFrame(float) override { Setup(); }

private:
    void Setup();

    BOOST_DESCRIBE_CLASS(NotchHeaderHelper, (Component), (), (), ())
};

} // namespace ui::shell
