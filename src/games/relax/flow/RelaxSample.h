#pragma once

#include "games/relax/flow/RelaxGameMode.h"
#include "widgets/Label.h"

namespace games::relax {

/// A relax game for developers that has only the introduction and the calibration.
class RelaxSampleGameMode : public RelaxGameMode {
    BOOST_DESCRIBE_CLASS(RelaxSampleGameMode, (RelaxGameMode), (), (), ())
};

/// Shows the state of the session to developers while the match runs.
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
