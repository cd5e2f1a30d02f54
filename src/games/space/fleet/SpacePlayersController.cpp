#include "games/space/fleet/SpacePlayersController.h"

#include "engine/render/Camera.h"
#include "games/flight/UIHelper.h"

namespace games::space {

const SpacePlayersController::Colors& SpacePlayersController::PlayersColors() {
    static const Colors colors{{{0, 0.1f, 1, 0.4f}, {1, 0, 0, 0.4f}, {1, 1, 0, 0.4f}, {0, 1, 0.2f, 0.4f}}};
    return colors;
}

const SpacePlayersController::Colors& SpacePlayersController::PlayerViewsColors() {
    static const Colors colors{{{0, 0.6f, 1, 1}, {1, 0, 0, 1}, {1, 1, 0, 1}, {0, 1, 0.5f, 1}}};
    return colors;
}

void SpacePlayersController::Init() {
    CreatePlayers(std::min(SpaceConfig().MaxPlayers, int(PlayersColors().size())));
}

void SpacePlayersController::CreatePlayers(int count) {
    for (int i = 0; i < count; ++i)
        AddPlayer();
}

/// Copies `source` into the container, off screen.
static engine::Object& Create(engine::Object& source, engine::Object* container) {
    auto& copy = engine::World::Get().Instantiate(source, container);
    copy.transform.SetLocalPosition({-10, 0, 0});
    copy.transform.SetLocalScale(glm::vec3(1));
    return copy;
}

void SpacePlayersController::AddPlayer() {
    auto& copy = Create(*PlayerTemplate, galaxyHolder->PlayersContainer);
    auto* player = copy.Get<PlayerSpaceship>();
    if (!player)
        return;
    player->Id = int(players.size());
    copy.SetName("Spaceship_" + std::to_string(player->Id));
    player->SetColor(PlayersColors()[size_t(player->Id)]);
    CreateProbe(*player);
    players.push_back(player);
    for (auto& each : players)
        each->SetPosition(GetPosition(each->Id, false));
}

void SpacePlayersController::CreateProbe(PlayerSpaceship& player) {
    auto& copy = Create(*ProbeTemplate, galaxyHolder->ProbeContainer);
    auto* probe = copy.Get<Probe>();
    if (!probe)
        return;
    probe->Id = player.Id;
    copy.SetName("Probe_" + std::to_string(probe->Id));
    probe->SetColor(PlayersColors()[size_t(probe->Id)]);
    probe->SetPlayer(&player);
}

glm::vec3 SpacePlayersController::GetPosition(int index, bool isEnd) const {
    const auto screen = engine::Camera::Main()->SizeInPixels();
    const int count = int(players.size());
    const int step = int(screen.y) / (count + 1);
    return flight::UIHelper::ScreenToWorld(float(screen.x) * (isEnd ? 0.5f : 0.13f), float((count - index) * step));
}

} // namespace games::space
