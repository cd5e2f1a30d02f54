#include "widgets/Area.h"

#include "engine/scene/Object.h"

namespace widgets {

using engine::Object;
using engine::Rect;

Rect LocalRectOf(Object& object) {
    if (auto* area = object.Get<Area>())
        return area->LocalRect();
    return {object.size * -0.5f, object.size * 0.5f};
}

void Area::SetAnchor(Object* target) {
    SetAnchor(target, 0, 0, 0, 0);
}

void Area::SetAnchor(Object* target, float leftOffset, float bottomOffset, float rightOffset, float topOffset) {
    left.Set(target, 0, leftOffset);
    bottom.Set(target, 0, bottomOffset);
    right.Set(target, 1, rightOffset);
    top.Set(target, 1, topOffset);
    inset.reset(); // otherwise ResolveParentAnchors() would restore the scene file's inset
    UpdateAnchors();
}

void Area::ResolveParentAnchors() {
    if (inset) {
        left = {nullptr, 0, inset->left, true};
        bottom = {nullptr, 0, inset->bottom, true};
        right = {nullptr, 1, -inset->right, true};
        top = {nullptr, 1, -inset->top, true};
        inset.reset();
    }
    for (auto* side : {&left, &right, &bottom, &top}) {
        if (side->anchorsToParent)
            side->target = GetObject().Parent();
        side->anchorsToParent = false;
    }
}

void Area::UpdateAnchors() {
    ResolveParentAnchors();
    BeforeAnchoring();
    Place(CalculateEdgePositions(left, right, 0), CalculateEdgePositions(bottom, top, 1));
}

void Area::LayOutInPass(unsigned pass) {
    if (lastLayoutPass == pass)
        return;
    lastLayoutPass = pass;
    if (updateMode == AnchorUpdate::OnEnable && !needsPlacement)
        return;
    needsPlacement = false;
    ResolveParentAnchors();
    for (auto* side : {&left, &right, &bottom, &top}) {
        for (Object* object = side->target; object && object != GetObject().Parent(); object = object->Parent())
            if (auto* area = object->Get<Area>(); area && area != this)
                area->LayOutInPass(pass);
    }
    UpdateAnchors();
}

std::optional<Area::EdgePositions> Area::CalculateEdgePositions(const EdgeAnchor& low, const EdgeAnchor& high,
                                                                int axis) {
    if (!low.target && !high.target)
        return std::nullopt;
    if (low.target && high.target)
        return EdgePositions{EdgePosition(low, axis), EdgePosition(high, axis)};
    Rect rect = LocalRect();
    float size = rect.max[axis] - rect.min[axis];
    if (low.target) {
        float edge = EdgePosition(low, axis);
        return EdgePositions{edge, edge + size};
    }
    float edge = EdgePosition(high, axis);
    return EdgePositions{edge - size, edge};
}

/// Returns the position of an anchored edge, in the local coordinates of this object's parent.
float Area::EdgePosition(const EdgeAnchor& anchor, int axis) const {
    Object& target = *anchor.target;
    Rect rect = LocalRectOf(target);
    Object* parent = GetObject().Parent();
    if (&target != parent) {
        glm::vec3 min = target.transform.PointToWorld({rect.min, 0});
        glm::vec3 max = target.transform.PointToWorld({rect.max, 0});
        if (parent) {
            glm::mat4 toParent = glm::inverse(parent->transform.ToWorld());
            min = toParent * glm::vec4(min, 1);
            max = toParent * glm::vec4(max, 1);
        }
        rect = {min, max};
    }
    return rect.min[axis] + (rect.max[axis] - rect.min[axis]) * anchor.relative + anchor.absolute;
}

void Area::AnchorToParent() {
    ResolveParentAnchors();
    for (auto* side : {&left, &right, &bottom, &top})
        side->target = GetObject().Parent();
}

void Area::SetAnchorMinMax(glm::vec2 min, glm::vec2 max) {
    AnchorToParent();
    left.relative = min.x;
    bottom.relative = min.y;
    right.relative = max.x;
    top.relative = max.y;
    UpdateAnchors();
}

void Area::SetOffsets(glm::vec2 min, glm::vec2 max) {
    AnchorToParent();
    left.absolute = min.x;
    bottom.absolute = min.y;
    right.absolute = max.x;
    top.absolute = max.y;
    UpdateAnchors();
}

void Area::SetSizeDelta(glm::vec2 delta) {
    glm::vec2 position = AnchoredPosition();
    SetOffsets(position - delta * PivotOffset(), position + delta * (glm::vec2(1) - PivotOffset()));
}

void Area::SetAnchoredPosition(glm::vec2 position) {
    glm::vec2 move = position - AnchoredPosition();
    SetOffsets(OffsetMin() + move, OffsetMax() + move);
}

} // namespace widgets
