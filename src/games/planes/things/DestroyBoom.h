#pragma once

#include "engine/scene/Object.h"
#include "games/flight/UIHelper.h"

namespace games::planes {

/// Takes an effect away when nobody sees it any more.
class DestroyBoom : public engine::Component {
public:
    void OnFrame(float) override {
        if (GetTransform().Position().x < flight::UIHelper::GetExitX())
            GetObject().Destroy();
    }
    void OnInvisible() override { GetObject().Destroy(); }

private:
    BOOST_DESCRIBE_CLASS(DestroyBoom, (Component), (), (), ())
};

} // namespace games::planes
