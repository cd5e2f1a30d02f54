#pragma once

#include "engine/scene/Object.h"
#include "games/flight/UIHelper.h"

namespace games::planes {

/// Removes an effect when it is no longer visible.
class DestroyBoom : public engine::Component {
public:
    void OnFrame(float) override {
        if (GetTransform().Position().x < flight::UIHelper::GetOffscreenLeftX())
            GetObject().Destroy();
    }
    void OnInvisible() override { GetObject().Destroy(); }

private:
    BOOST_DESCRIBE_CLASS(DestroyBoom, (Component), (), (), ())
};

} // namespace games::planes
