#pragma once

#include "game_host/hud/UIPlayTweenBase.h"

namespace game_host {

/// Animates the scale of its object, for example to emphasise the score when it increases.
class ScaleUIPlayTween : public UIPlayTweenBase {
public:
    glm::vec2 from{1}, to{1};

protected:
    void SetStartValues() override { OnTimeStep(0); }
    void OnTimeStep(float eased) override;

private:
    BOOST_DESCRIBE_CLASS(ScaleUIPlayTween, (UIPlayTweenBase), (from, to), (), ())
};

} // namespace game_host
