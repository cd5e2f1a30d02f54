#pragma once

#include "engine/render/Canvas.h"
#include "engine/scene/Component.h"
#include "widgets/drawing/EdgeAnchor.h"

namespace widgets {

enum class AnchorUpdate { OnEnable, EveryFrame };
BOOST_DESCRIBE_ENUM(AnchorUpdate, OnEnable, EveryFrame)

/// A rectangle on the screen whose edges can be anchored to other objects: the parent, a neighbour, the whole screen.
///
/// If both sides of an axis are anchored, size and position follow the targets. If one side is, only the position does.
/// Without anchors, nothing changes. Targets that are anchored themselves are placed first.
class Area : public engine::Component {
public:
    EdgeAnchor left{nullptr, 0}, right{nullptr, 1}, bottom{nullptr, 0}, top{nullptr, 1};
    std::optional<Inset> inset; ///< for scene files: anchors all four sides to the parent
    AnchorUpdate updateMode = AnchorUpdate::EveryFrame;

    virtual engine::Rect LocalRect() = 0; ///< in the object's own units

    void SetAnchor(engine::Object* target); ///< anchors all four sides without offsets; null removes the anchors
    void SetAnchor(engine::Object* target, float leftOffset, float bottomOffset, float rightOffset, float topOffset);
    void ResetAnchors() { SetAnchor(nullptr); }
    void UpdateAnchors(); ///< places the area now instead of in the next frame
    virtual bool IsAnchoredHorizontally() { return left.target || right.target; }
    virtual bool IsAnchoredVertically() { return bottom.target || top.target; }

    // The same rectangle as anchor points in the parent, 0..1, and offsets from them. The games' displays use these.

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

    virtual glm::vec2 PivotOffset() const { return glm::vec2(0.5f); } ///< object's position in the rectangle, 0..1

    /// Updates the position, once per layout pass and after the areas that it depends on.
    void Settle(unsigned pass);

    void OnCreated() override { ResolveSides(); }
    void OnEnabled() override { placeDue = true; }

protected:
    struct Span {
        float low = 0, high = 0;
    };
    /// Applies new edges, in the parent's units. nullopt leaves an axis as it is.
    virtual void Place(std::optional<Span> across, std::optional<Span> upright) = 0;
    virtual void BeforeAnchoring() {}

private:
    void ResolveSides();
    void TieToParent();
    std::optional<Span> NewSpan(const EdgeAnchor& low, const EdgeAnchor& high, int axis);
    float EdgeOf(const EdgeAnchor& anchor, int axis) const;

    bool placeDue = true;
    unsigned settled = 0;

    BOOST_DESCRIBE_CLASS(Area, (Component), (left, right, bottom, top, inset, updateMode), (), ())
};

/// Returns the rectangle of the object's Area, or of the object if it has none, in the object's own units.
engine::Rect LocalRectOf(engine::Object& object);

} // namespace widgets
