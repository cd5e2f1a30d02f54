#pragma once

#include "game_host/screen/GameEntryPoint.h"
#include "games/space/battle/Probe.h"
#include "games/space/fleet/GalaxyHolder.h"

#include <array>

namespace games::space {

/// Creates a ship and a probe for each player, on lanes one above the other. In the scene's list of controllers, it
/// must precede SpaceHostileController, which needs the ships.
class SpacePlayersController : public game_host::GameController {
public:
    using Colors = std::array<engine::Color, 4>; ///< one colour per player, which limits the number of players

    engine::Ref<engine::Object> PlayerTemplate, ProbeTemplate;
    engine::Ref<GalaxyHolder> galaxyHolder;

    /// Returns the players' ships, indexed by PlayerSpaceship::Id.
    const std::vector<engine::Ref<PlayerSpaceship>>& Players() const { return players; }
    static const Colors& PlayerViewsColors(); ///< colours of the players' views in the HUD
    static const Colors& PlayersColors(); ///< colours of the ships and the probes

    void AddPlayer();
    void CreatePlayers(int count);
    void SetGalaxyHolder(GalaxyHolder& holder) { galaxyHolder = &holder; }
    /// Returns the start of a player's lane, near the left edge of the screen. If isEnd is true, returns the lane's
    /// end, which is in the middle of the screen.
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
