#pragma once

#include "engine/scene/Component.h"
#include "widgets/Label.h"

namespace pilot {

/// Shows what the application learns of its phone and of the person's hands.
class Witness : public engine::Component {
public:
    engine::Ref<widgets::Label> fingers; ///< how many are on the screen
    engine::Ref<widgets::Label> keys; ///< that are down
    engine::Ref<widgets::Label> phone; ///< date, size of the screen, volume
    engine::Ref<widgets::Label> pauses; ///< ended ones
    engine::Ref<widgets::Label> starts; ///< of the application, with the same data

    void OnStarted() override;
    void OnFrame(float) override;

private:
    void OnPause(bool out);

    int pauseCount = 0;

    BOOST_DESCRIBE_CLASS(Witness, (Component), (fingers, keys, phone, pauses, starts), (), ())
};

} // namespace pilot
