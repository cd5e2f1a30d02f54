#pragma once

#include "widgets/Label.h"

#include <cmath>

namespace games::defense {

/// Shows the frame rate, for developers.
class ShowFPS : public engine::Component {
public:
    engine::Ref<widgets::Label> fpsLabel, fpsText;
    std::string label = "FPS";

    void OnStarted() override { fpsLabel->text = label; }
    void OnFrame(float seconds) override {
        deltaTime += (seconds - deltaTime) * 0.1f;
        if (deltaTime > 0)
            fpsText->text = std::to_string(int(std::ceil(1 / deltaTime)));
    }

private:
    float deltaTime = 0; ///< smoothed duration of a frame, in seconds

    BOOST_DESCRIBE_CLASS(ShowFPS, (Component), (fpsLabel, fpsText, label), (), ())
};

} // namespace games::defense
