#pragma once

#include "engine/scene/Component.h"
#include "widgets/Label.h"

namespace pilot {

/// Shows the simulated phone's state and the input that the application receives.
class Witness : public engine::Component {
public:
    engine::Ref<widgets::Label> fingers; ///< number of fingers on the screen
    engine::Ref<widgets::Label> phone; ///< date, screen size, music volume
    engine::Ref<widgets::Label> pauses; ///< number of pauses that have ended
    engine::Ref<widgets::Label> starts; ///< one "I" for each start of the application; stored in the preferences

    void OnStarted() override;
    void OnFrame(float) override;

private:
    void OnPause(bool out);

    int pauseCount = 0;

    BOOST_DESCRIBE_CLASS(Witness, (Component), (fingers, phone, pauses, starts), (), ())
};

} // namespace pilot
