#pragma once

#include "engine/core/Maths.h"

namespace engine {

class Object;

/// Position, rotation and scale of an object, relative to its parent and in the world.
class Transform {
public:
    explicit Transform(Object& object) : object(object) {}
    Transform(const Transform&) = delete;

    glm::vec3 LocalPosition() const { return position; }
    glm::quat LocalRotation() const { return rotation; }
    glm::vec3 LocalScale() const { return scale; }
    void SetLocalPosition(glm::vec3 value);
    void SetLocalRotation(glm::quat value);
    void SetLocalScale(glm::vec3 value);
    glm::vec3 LocalEuler() const { return ToEuler(rotation); }
    void SetLocalEuler(glm::vec3 degrees) { SetLocalRotation(FromEuler(degrees)); }

    glm::vec3 Position() const { return glm::vec3(ToWorld()[3]); }
    glm::quat Rotation() const;
    glm::vec3 Scale() const; ///< product of the local scales up to the root
    void SetPosition(glm::vec3 value);
    void SetRotation(glm::quat value);
    glm::vec3 Euler() const { return ToEuler(Rotation()); }

    glm::vec3 Right() const { return Rotation() * glm::vec3(1, 0, 0); }
    glm::vec3 Up() const { return Rotation() * glm::vec3(0, 1, 0); }
    glm::vec3 Forward() const { return Rotation() * glm::vec3(0, 0, 1); }

    const glm::mat4& ToWorld() const;
    glm::vec3 PointToWorld(glm::vec3 local) const { return glm::vec3(ToWorld() * glm::vec4(local, 1)); }
    glm::vec3 PointToLocal(glm::vec3 world) const; ///< returns 0 if the object's scale is 0

    void Move(glm::vec3 localOffset) { SetLocalPosition(position + rotation * localOffset); }
    void RotateLocal(glm::vec3 axis, float degrees) { SetLocalRotation(rotation * AxisAngle(axis, degrees)); }
    void RotateWorld(glm::vec3 axis, float degrees) { SetRotation(AxisAngle(axis, degrees) * Rotation()); }
    void LookAt(glm::vec3 point, glm::vec3 up = {0, 1, 0}) { SetRotation(LookRotation(point - Position(), up)); }

    /// Increases when the world matrix changes, so that callers can detect movement. After each detected change, call
    /// ToWorld(). Otherwise, the next change may not be counted.
    unsigned Version() const { return version; }

private:
    friend class Object;
    void MarkChanged();
    const Transform* Parent() const;

    Object& object;
    glm::vec3 position{0};
    glm::quat rotation{1, 0, 0, 0};
    glm::vec3 scale{1};
    mutable glm::mat4 toWorld{1};
    mutable bool changed = true;
    unsigned version = 0;
};

} // namespace engine
