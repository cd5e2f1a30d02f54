#pragma once

#include "games/defense/field/DefenseComponent.h"
#include "games/defense/field/IInstantiateEntity.h"

namespace games::defense {

/// Puts each new group where it starts.
class StartPosition : public DefenseComponent {
public:
    engine::Ref<IInstantiateEntity> spawner; ///< none: on this object
    engine::Ref<engine::Object> leftBorder, rightBorder; ///< the ends of the line on which they start

    void SetPositionToInstance(engine::Object* instance) { instance->transform.SetPosition(ChoosePosition()); }

    void OnCreated() override {
        if (!spawner)
            spawner = Get<IInstantiateEntity>();
    }
    void OnEnabled() override { spawner->OnPrefabInstantiate.AddOnce({this, &StartPosition::SetPositionToInstance}); }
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

/// Anywhere on the line, or at one of some places.
class StartRandomPosition : public StartPosition {
public:
    std::vector<engine::Ref<engine::Object>> positions;

    glm::vec3 GetRandomPosition() const;

protected:
    glm::vec3 ChoosePosition() override { return GetRandomPosition(); }

private:
    BOOST_DESCRIBE_CLASS(StartRandomPosition, (StartPosition), (positions), (), ())
};

/// In the middle half of the frame, as it will be when the group gets to the place where it is aimed at.
class StartPositionWithFrame : public StartPosition {
public:
    engine::Ref<engine::Object> targetPosition;

    glm::vec3 GetPositionToFrame() const;
    double CalculateObstacleTime(double timeNow, float currentSpeed) const;

protected:
    glm::vec3 ChoosePosition() override { return GetPositionToFrame(); }

private:
    BOOST_DESCRIBE_CLASS(StartPositionWithFrame, (StartPosition), (targetPosition), (), ())
};

} // namespace games::defense
