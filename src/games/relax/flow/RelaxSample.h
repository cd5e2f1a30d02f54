#pragma once

#include "games/relax/flow/RelaxGameMode.h"
#include "widgets/Label.h"

namespace games::relax {

/// A minimal relax game for developers, with only an introduction and a calibration.
class RelaxSampleGameMode : public RelaxGameMode {
    BOOST_DESCRIBE_CLASS(RelaxSampleGameMode, (RelaxGameMode), (), (), ())
};

/// For developers: shows the game time, the player's value and the range that this value must reach, while the game
/// runs.
class RelaxSampleGameUI : public RelaxGameEntryPoint::Controller {
public:
    engine::Ref<widgets::Label> infoText;

    void OnFrame(float) override;

protected:
    void Init() override {}
    void DeInit() override {}

private:
    BOOST_DESCRIBE_CLASS(RelaxSampleGameUI, (EntryGameControllerBase), (infoText), (), ())
};

} // namespace games::relax
