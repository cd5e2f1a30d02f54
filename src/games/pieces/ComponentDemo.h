#pragma once

#include "engine/physics/Collider.h"
#include "framework/core/GameInterfaces.h"
#include "game_host/core/GameComponent.h"
#include "game_host/hud/DeviceValueStatusView.h"
#include "games/defense/castle/Fortification.h"
#include "games/defense/field/IInstantiateEntity.h"
#include "games/defense/spawn/ReverseStopwatch.h"
#include "games/defense/spawn/Ruler.h"
#include "games/hunt/tools/IntVariableView.h"
#include "games/relax/dialogs/SmallWidgets.h"

namespace games::pieces {

/// Runs a demo scene that shows game components to developers. Objects pass by, a tower is destroyed and rebuilt, and
/// labels show the player's value and other measurements.
class ComponentDemo : public game_host::GameComponent, public defense::IInstantiateEntity {
public:
    std::vector<engine::Ref<framework::core::IPlayable>> passing;
    float passingTime = 14; ///< seconds until the objects return to their start positions and pass by again

    engine::Ref<engine::Object> tower; ///< template of the tower
    /// Measures the time between two hits on the tower. Its OnStop event must call Strike().
    engine::Ref<defense::ReverseStopwatch> stopwatch;
    float hitInterval = 2; ///< seconds between two hits on the tower
    engine::Ref<hunt::IntVariableView> fallen; ///< shows how many towers have collapsed

    engine::Ref<game_host::DeviceValueStatusView> value;
    engine::Ref<defense::Ruler> ruler;
    engine::Ref<relax::LabelValueUIItem> distance;
    engine::Ref<engine::BoxCollider> box;
    engine::Ref<relax::LabelValueUIItem> boxSize;

    void Strike();

    void OnGameEntered() override;
    void OnGameTick(float seconds) override;

private:
    void RestartPassingObjects();
    void ShowMeasurements();

    std::vector<glm::vec3> starts; ///< start positions of the passing objects
    float passed = 0; ///< seconds since the objects started
    engine::Ref<defense::Fortification> standing;
    int fallenTowerCount = 0;

    BOOST_DESCRIBE_CLASS(ComponentDemo, (GameComponent),
                         (passing, passingTime, tower, stopwatch, hitInterval, fallen, value, ruler, distance, box,
                          boxSize, Strike),
                         (), ())
};

} // namespace games::pieces
