#pragma once

#include "framework/screens/GameMode.h"
#include "game_host/core/EntryGameControllerBase.h"
#include "game_host/core/GameEntryPointBase.h"
#include "game_host/xr/XRGameProvider.h"
#include "games/relax/flow/IRelaxScreen.h"

namespace games::relax {

class RelaxGameMode;

/// Starts a relax scene: first its controllers, then the game mode, then the HUD. Holds the state of the match.
class RelaxGameEntryPoint : public game_host::GameEntryPointBase {
public:
    using Controller = game_host::EntryGameControllerBase<RelaxGameEntryPoint>;
    using MatchStates = framework::EGameMatchState;

    std::vector<engine::Ref<Controller>> gameControllers;
    engine::Ref<RelaxGameMode> gameMode;
    engine::Ref<IRelaxScreen> gameScreen; ///< may be null
    /// True if the scene can be shown in a VR viewer. To add a virtual room around the user, put an XRGameProvider with
    /// a `room` on the same object.
    bool isAllowXR = false;

    MatchStates MatchState() const { return matchState; }
    void SetMatchState(MatchStates state) { matchState = state; }
    game_host::XRGameProvider& XRProvider() const { return *xrProvider; }

    void OnCreated() override;

protected:
    void Initialize() override;
    void DeInitialize() override;

private:
    MatchStates matchState = MatchStates::NotStarted;
    engine::Ref<game_host::XRGameProvider> xrProvider;

    BOOST_DESCRIBE_CLASS(RelaxGameEntryPoint, (GameEntryPointBase), (gameControllers, gameMode, gameScreen, isAllowXR),
                         (), ())
};

} // namespace games::relax
