#include "engine/scene/Transform.h"

#include "engine/scene/Object.h"

namespace engine {

const Transform* Transform::Parent() const {
    auto* parent = object.Parent();
    return parent ? &parent->transform : nullptr;
}

/// Marks the world matrices of this transform and its descendants as outdated. Skips the descendants if this transform
/// is already marked: they are marked too, because ToWorld() never updates a child before its parent.
void Transform::MarkChanged() {
    ++version;
    if (changed)
        return;
    changed = true;
    for (size_t i = 0; i < object.ChildCount(); ++i)
        object.Child(i).transform.MarkChanged();
}

void Transform::SetLocalPosition(glm::vec3 value) {
    position = value;
    MarkChanged();
}

void Transform::SetLocalRotation(glm::quat value) {
    rotation = glm::normalize(value);
    MarkChanged();
}

void Transform::SetLocalScale(glm::vec3 value) {
    scale = value;
    MarkChanged();
}

const glm::mat4& Transform::ToWorld() const {
    if (!changed)
        return toWorld;
    glm::mat3 axes = glm::mat3_cast(rotation);
    toWorld = glm::mat4(glm::vec4(axes[0] * scale.x, 0), glm::vec4(axes[1] * scale.y, 0),
                        glm::vec4(axes[2] * scale.z, 0), glm::vec4(position, 1));
    if (auto* parent = Parent())
        toWorld = parent->ToWorld() * toWorld;
    changed = false;
    return toWorld;
}

glm::quat Transform::Rotation() const {
    auto* parent = Parent();
    return parent ? parent->Rotation() * rotation : rotation;
}

glm::vec3 Transform::Scale() const {
    auto* parent = Parent();
    return parent ? parent->Scale() * scale : scale;
}

void Transform::SetPosition(glm::vec3 value) {
    auto* parent = Parent();
    SetLocalPosition(parent ? parent->PointToLocal(value) : value);
}

void Transform::SetRotation(glm::quat value) {
    auto* parent = Parent();
    SetLocalRotation(parent ? glm::inverse(parent->Rotation()) * value : value);
}

glm::vec3 Transform::PointToLocal(glm::vec3 world) const {
    const glm::mat4& matrix = ToWorld();
    if (glm::determinant(glm::mat3(matrix)) == 0)
        return glm::vec3(0);
    return glm::vec3(glm::inverse(matrix) * glm::vec4(world, 1));
}

} // namespace engine
