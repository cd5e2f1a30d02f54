#pragma once

#include "engine/core/Event.h"
#include "framework/core/Model.h"
#include "records/ParsedData.h"

namespace game_host {

/// What is kept of a game until the next time.
struct StateData : records::ParsedData {
    float MaxPoints = 0;
    float MaxHeight = 0;

    BOOST_DESCRIBE_CLASS(StateData, (ParsedData), (MaxPoints, MaxHeight), (), ())
};

/// The player's points, lives and height. New records go into the saved state at once.
class PlayerModel : public framework::core::Model {
public:
    static constexpr int DEFAULT_LIVES = 3;

    engine::Event<> OnChanged; ///< anything below; a new record tells it twice
    engine::Event<> OnLivesChanged;
    engine::Event<> OnDead; ///< no life was left: it begins anew, without points
    engine::Event<> OnLifeLost;
    engine::Event<> OnStateChanged;
    engine::Event<bool> OnGroundNear;

    float Points() const { return points; }
    void SetPoints(float value); ///< never below 0
    float MaxPoints() const { return saveState.MaxPoints; }
    void SetMaxPoints(float value);

    float Height() const { return height; }
    void SetHeight(float value); ///< never below 0
    float MaxHeight() const { return saveState.MaxHeight; }
    void SetMaxHeight(float value);
    float MaxCurrentHeight() const { return maxCurrentHeight; } ///< in this game

    int State() const { return state; } ///< the level that the craft has reached
    void SetState(int value);

    int Lives() const { return lives; }
    void SetLives(int value);
    float PointsPerLive() const { return pointsPerLive; } ///< what a life can take
    void SetPointsPerLive(float value) { pointsPerLive = value; }
    float LastPointsPerLive() const { return lastPerLive; } ///< what is left of this one
    void SetLastPointsPerLive(float value); ///< at 0 a life is lost, and the next one is whole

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
