#include "games/relax/flow/RelaxSample.h"

#include "engine/core/Format.h"

namespace games::relax {

void RelaxSampleGameUI::OnFrame(float) {
    if (!IsInitialized() || EntryPoint().GameStatus().IsMenuPaused() ||
        EntryPoint().MatchState() != framework::EGameMatchState::InProgress)
        return;
    const auto& mode = *EntryPoint().gameMode;
    infoText->text = engine::Format("game time {0:0.00}\n\nframe {1}/{2}\nColumn {3}", mode.GameTime(),
                                    mode.TopFrameZone(), mode.BottomFrameZone(), mode.DataValue());
}

} // namespace games::relax
