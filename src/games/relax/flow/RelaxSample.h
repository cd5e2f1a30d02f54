#pragma once

#include "games/relax/flow/RelaxGameMode.h"
#include "widgets/Label.h"

namespace games::relax {

/// A minimal relax game for developers. It consists of only the introduction and the calibration.
class RelaxSampleGameMode : public RelaxGameMode {
    BOOST_DESCRIBE_CLASS(RelaxSampleGameMode, (RelaxGameMode), (), (), ())
};

/// For developers: shows the game time, the target frame and the player's value while the game runs.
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
