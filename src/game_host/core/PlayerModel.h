#pragma once

#include "engine/core/Event.h"
#include "framework/core/Model.h"
#include "records/ParsedData.h"

namespace game_host {

/// The player's best results in a game, stored between sessions.
struct StateData : records::ParsedData {
    float MaxPoints = 0;
    float MaxHeight = 0; ///< greatest height of the balloon in the balloon game, in metres

    BOOST_DESCRIBE_CLASS(StateData, (ParsedData), (MaxPoints, MaxHeight), (), ())
};

/// The player's points and lives. In the balloon game, also the height of the balloon in metres. Stores each new best
/// result in the data that SaveState() returns.
class PlayerModel : public framework::core::Model {
public:
    static constexpr int DEFAULT_LIVES = 3;

    /// Raised when any value except lives has changed; may be raised several times for one change.
    engine::Event<> OnChanged;
    engine::Event<> OnLivesChanged;
    engine::Event<> OnDead; ///< raised when the last life is lost; the player then starts again with 0 points
    engine::Event<> OnLifeLost;
    engine::Event<> OnStateChanged;
    engine::Event<bool> OnGroundNear;

    float Points() const { return points; }
    void SetPoints(float value); ///< negative values become 0
    float MaxPoints() const { return saveState.MaxPoints; }
    void SetMaxPoints(float value);

    float Height() const { return height; }
    void SetHeight(float value); ///< negative values become 0
    float MaxHeight() const { return saveState.MaxHeight; }
    void SetMaxHeight(float value);
    float MaxCurrentHeight() const { return maxCurrentHeight; } ///< greatest height in the current session

    int State() const { return state; } ///< level that the player has reached
    void SetState(int value);

    int Lives() const { return lives; }
    void SetLives(int value);
    float PointsPerLive() const { return pointsPerLive; } ///< points at the start of each life
    void SetPointsPerLive(float value) { pointsPerLive = value; }
    float LastPointsPerLive() const { return lastPerLive; } ///< points left in the current life
    /// Sets the points left in the current life. At 0, the life is lost, and the next one starts with PointsPerLive().
    void SetLastPointsPerLive(float value);

    const StateData& SaveState() const { return saveState; }
    void SetSaveState(const StateData& saved);

private:
    StateData saveState;
    float points = 0;
    float height = 0;
    float maxCurrentHeight = 0;
    int state = 0;
    int lives = DEFAULT_LIVES;
    float pointsPerLive = 0;
    float lastPerLive = 0;
};

} // namespace game_host
