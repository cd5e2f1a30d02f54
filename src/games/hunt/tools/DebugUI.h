#pragma once

#include "game_host/core/GameComponent.h"
#include "widgets/Toggle.h"

namespace games::hunt {

/// For developers: shows or hides debugObjects. The game's settings determine the initial state.
class DebugUI : public game_host::GameComponent {
public:
    engine::Ref<widgets::Toggle> debugToggle;
    std::vector<engine::Ref<engine::Object>> debugObjects;

    void SetDebug(bool value);

    void OnGameEntered() override;

private:
    void OnToggled() { SetDebug(debugToggle->Value()); }

    BOOST_DESCRIBE_CLASS(DebugUI, (GameComponent), (debugToggle, debugObjects, SetDebug), (), ())
};

} // namespace games::hunt
