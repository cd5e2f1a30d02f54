#pragma once

#include "games/defense/field/DefenseComponent.h"
#include "games/defense/field/IInstantiateEntity.h"

namespace games::defense {

/// Base class of components that move each new group of enemies to its start position.
class StartPosition : public DefenseComponent {
public:
    engine::Ref<IInstantiateEntity> spawner; ///< if null, the spawner on this object is used
    engine::Ref<engine::Object> leftBorder, rightBorder; ///< enemies start between these two objects

    void SetPositionToInstance(engine::Object* instance) { instance->transform.SetPosition(ChoosePosition()); }

    void OnCreated() override {
        if (!spawner)
            spawner = Get<IInstantiateEntity>();
    }
    void OnEnabled() override { spawner->OnPrefabInstantiate.AddUnique({this, &StartPosition::SetPositionToInstance}); }
    void OnDisabled() override {
        if (spawner)
            spawner->OnPrefabInstantiate.Remove({this, &StartPosition::SetPositionToInstance});
    }

protected:
    virtual glm::vec3 ChoosePosition() = 0;
    glm::vec3 Left() const { return leftBorder->transform.Position(); }
    glm::vec3 Right() const { return rightBorder->transform.Position(); }

private:
    BOOST_DESCRIBE_CLASS(StartPosition, (DefenseComponent), (spawner, leftBorder, rightBorder), (), ())
};

/// Places each group of enemies at a random position: at one of `positions` or, if that list is empty, anywhere between
/// the borders.
class StartRandomPosition : public StartPosition {
public:
    std::vector<engine::Ref<engine::Object>> positions;

    glm::vec3 GetRandomPosition() const;

protected:
    glm::vec3 ChoosePosition() override { return GetRandomPosition(); }

private:
    BOOST_DESCRIBE_CLASS(StartRandomPosition, (StartPosition), (positions), (), ())
};

/// Places each group of enemies between leftBorder (value 0) and rightBorder (value 100), at a value that will be in
/// the target frame when the group reaches targetPosition. The target frame is the range that the player's value must
/// reach.
class StartPositionWithFrame : public StartPosition {
public:
    engine::Ref<engine::Object> targetPosition; ///< position at which the player should hit the enemies

    glm::vec3 GetPositionToFrame() const;
    double CalculateObstacleTime(double timeNow, float currentSpeed) const;

protected:
    glm::vec3 ChoosePosition() override { return GetPositionToFrame(); }

private:
    BOOST_DESCRIBE_CLASS(StartPositionWithFrame, (StartPosition), (targetPosition), (), ())
};

} // namespace games::defense
