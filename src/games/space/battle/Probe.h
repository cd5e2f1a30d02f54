#pragma once

#include "engine/render/Light.h"
#include "engine/render/Renderer.h"
#include "games/space/battle/PlayerSpaceship.h"
#include "games/space/models/ThingModels.h"

namespace games::space {

/// Marks the position where the player should keep the ship. This position corresponds to the middle of the range that
/// the player's value must reach.
class Probe : public framework::core::Entity<ModelProbe> {
public:
    std::vector<engine::Ref<engine::Renderer>> renderers;
    std::vector<engine::Ref<engine::Light>> lights;

    void SetPlayer(PlayerSpaceship* player) { spaceship = player; }
    PlayerSpaceship* Player() const { return spaceship; }
    void SetColor(engine::Color color);

    void OnCreated() override;
    void OnFrame(float) override;

private:
    glm::vec3 probePosition{0, 0, 1};
    engine::Ref<PlayerSpaceship> spaceship;

    BOOST_DESCRIBE_CLASS(Probe, (Entity<ModelProbe>), (renderers, lights), (), ())
};

} // namespace games::space
