#pragma once

#include "game_host/screen/GameEntryPoint.h"
#include "games/space/battle/Probe.h"
#include "games/space/fleet/GalaxyHolder.h"

#include <array>

namespace games::space {

/// Creates a ship and a probe for each player, on lanes one above the other. Must come before SpaceHostileController
/// among the controllers.
class SpacePlayersController : public game_host::GameController {
public:
    using Colors = std::array<engine::Color, 4>; ///< one per player, which limits the number of players

    engine::Ref<engine::Object> PlayerTemplate, ProbeTemplate;
    engine::Ref<GalaxyHolder> galaxyHolder;

    const std::vector<engine::Ref<PlayerSpaceship>>& Players() const { return players; } ///< indexed by Id
    static const Colors& PlayerViewsColors(); ///< of the players' views in the HUD
    static const Colors& PlayersColors(); ///< of ship and probe

    void AddPlayer();
    void CreatePlayers(int count);
    void SetGalaxyHolder(GalaxyHolder& holder) { galaxyHolder = &holder; }
    /// Returns the start of the lane, or its point in the middle of the screen if isEnd is set.
    glm::vec3 GetPosition(int index, bool isEnd) const;

protected:
    void Init() override;
    void DeInit() override { players.clear(); }

private:
    void CreateProbe(PlayerSpaceship& player);

    std::vector<engine::Ref<PlayerSpaceship>> players;

    BOOST_DESCRIBE_CLASS(SpacePlayersController, (EntryGameControllerBase),
                         (PlayerTemplate, ProbeTemplate, galaxyHolder), (), ())
};

} // namespace games::space
