#pragma once

#include "games/relax/flow/RelaxGameMode.h"
#include "widgets/Label.h"

namespace games::relax {

/// For developers: only the introduction and the calibration of a relax game.
class RelaxSampleGameMode : public RelaxGameMode {
    BOOST_DESCRIBE_CLASS(RelaxSampleGameMode, (RelaxGameMode), (), (), ())
};

/// For developers: shows the state of the session while the match runs.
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
