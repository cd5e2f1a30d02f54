#pragma once

#include "game_host/screen/GameEntryPoint.h"
#include "games/space/battle/Probe.h"
#include "games/space/fleet/GalaxyHolder.h"

#include <array>

namespace games::space {

/// Gives each player a ship and its probe, in lanes one above the other. Comes before the hostiles among the
/// controllers.
class SpacePlayersController : public game_host::GameController {
public:
    using Colors = std::array<engine::Color, 4>; ///< one a player: there can't be more

    engine::Ref<engine::Object> PlayerTemplate, ProbeTemplate;
    engine::Ref<GalaxyHolder> galaxyHolder;

    const std::vector<engine::Ref<PlayerSpaceship>>& Players() const { return players; } ///< by their Id
    static const Colors& PlayerViewsColors(); ///< of what the display shows of them
    static const Colors& PlayersColors(); ///< of ship and probe

    void AddPlayer();
    void CreatePlayers(int count);
    void SetGalaxyHolder(GalaxyHolder& holder) { galaxyHolder = &holder; }
    /// The lane's start, or its point in the middle of the screen.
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
