#pragma once

#include "engine/render/Canvas.h"
#include "engine/scene/Component.h"
#include "widgets/drawing/EdgeAnchor.h"

namespace widgets {

enum class AnchorUpdate { OnEnable, EveryFrame };
BOOST_DESCRIBE_ENUM(AnchorUpdate, OnEnable, EveryFrame)

/// A rectangle on the screen. Each edge can be anchored to a target object, such as the parent, a neighbour or the
/// whole screen.
///
/// If two opposite edges are anchored, the area's position and size follow their targets. If only one of them is
/// anchored, the area keeps its size and follows the target.
class Area : public engine::Component {
public:
    EdgeAnchor left{nullptr, 0}, right{nullptr, 1}, bottom{nullptr, 0}, top{nullptr, 1};
    std::optional<Inset> inset; ///< if set in a scene file, anchors all sides to the parent at these distances
    AnchorUpdate updateMode = AnchorUpdate::EveryFrame;

    virtual engine::Rect LocalRect() = 0; ///< returns the rectangle in the object's local coordinates

    void SetAnchor(engine::Object* target); ///< anchors all four sides without offsets; null removes the anchors
    void SetAnchor(engine::Object* target, float leftOffset, float bottomOffset, float rightOffset, float topOffset);
    void RemoveAnchors() { SetAnchor(nullptr); }
    void UpdateAnchors(); ///< places the area now instead of in the next frame
    virtual bool IsAnchoredHorizontally() { return left.target || right.target; }
    virtual bool IsAnchoredVertically() { return bottom.target || top.target; }

    // These functions get and set the rectangle's anchors and offsets. Anchors are fractions of the parent's size
    // (0..1). Offsets are the distances from the anchors to the rectangle's edges. The setters anchor all four edges to
    // the parent.

    glm::vec2 AnchorMin() const { return {left.relative, bottom.relative}; }
    glm::vec2 AnchorMax() const { return {right.relative, top.relative}; }
    void SetAnchorMinMax(glm::vec2 min, glm::vec2 max); ///< keeps the offsets
    glm::vec2 OffsetMin() const { return {left.absolute, bottom.absolute}; }
    glm::vec2 OffsetMax() const { return {right.absolute, top.absolute}; }
    void SetOffsets(glm::vec2 min, glm::vec2 max);
    glm::vec2 SizeDelta() const { return OffsetMax() - OffsetMin(); }
    void SetSizeDelta(glm::vec2 delta); ///< keeps the position of the pivot
    glm::vec2 AnchoredPosition() const { return OffsetMin() + SizeDelta() * PivotOffset(); }
    void SetAnchoredPosition(glm::vec2 position);

    /// Returns the position of the object's origin in the rectangle, as fractions of the rectangle's size (0..1).
    virtual glm::vec2 PivotOffset() const { return glm::vec2(0.5f); }

    /// Places the areas that this area is anchored to, and then this area. `pass` is the number of the layout pass.
    /// Does nothing if this area has already been placed in this pass.
    void LayOutInPass(unsigned pass);

    void OnCreated() override { ResolveParentAnchors(); }
    void OnEnabled() override { needsPlacement = true; }

protected:
    struct EdgePositions {
        float low = 0, high = 0;
    };
    /// Moves the left and right edges to `horizontal`, and the bottom and top edges to `vertical`, in the parent's
    /// local coordinates. If an argument is nullopt, its two edges don't move.
    virtual void Place(std::optional<EdgePositions> horizontal, std::optional<EdgePositions> vertical) = 0;
    virtual void BeforeAnchoring() {}

private:
    void ResolveParentAnchors();
    void AnchorToParent();
    std::optional<EdgePositions> CalculateEdgePositions(const EdgeAnchor& low, const EdgeAnchor& high, int axis);
    float EdgePosition(const EdgeAnchor& anchor, int axis) const;

    bool needsPlacement = true;
    unsigned lastLayoutPass = 0;

    BOOST_DESCRIBE_CLASS(Area, (Component), (left, right, bottom, top, inset, updateMode), (), ())
};

/// Returns the rectangle of the object's Area, in the object's local coordinates. If there is no Area, returns a
/// rectangle of the object's size, centred on the object.
engine::Rect LocalRectOf(engine::Object& object);

} // namespace widgets
