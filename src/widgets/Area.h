#pragma once

#include "engine/render/Canvas.h"
#include "engine/scene/Component.h"
#include "widgets/drawing/Side.h"

namespace widgets {

enum class AnchorUpdate { OnEnable, EveryFrame };
BOOST_DESCRIBE_ENUM(AnchorUpdate, OnEnable, EveryFrame)

/// A rectangle on the screen whose edges may follow those of others: the parent, a neighbour, the whole screen.
///
/// Both sides of an axis tied: size and place follow. One side: the size stays and the place follows. None: nothing
/// happens. A target that follows others itself is placed first.
class Area : public engine::Component {
public:
    Side left{nullptr, 0}, right{nullptr, 1}, bottom{nullptr, 0}, top{nullptr, 1};
    std::optional<Inset> inset; ///< for scene files: ties all four sides to the parent
    AnchorUpdate updateMode = AnchorUpdate::EveryFrame;

    virtual engine::Rect LocalRect() = 0; ///< in the object's own units

    void SetAnchor(engine::Object* target); ///< all four sides, without offsets; none unties them
    void SetAnchor(engine::Object* target, float leftOffset, float bottomOffset, float rightOffset, float topOffset);
    void ResetAnchors() { SetAnchor(nullptr); }
    void UpdateAnchors(); ///< now, not only in the next frame
    virtual bool IsAnchoredHorizontally() { return left.target || right.target; }
    virtual bool IsAnchoredVertically() { return bottom.target || top.target; }

    // The same rectangle by two points of the parent, 0..1, and distances from them, as game displays write it.

    glm::vec2 AnchorMin() const { return {left.relative, bottom.relative}; }
    glm::vec2 AnchorMax() const { return {right.relative, top.relative}; }
    void SetAnchorMinMax(glm::vec2 min, glm::vec2 max); ///< the distances stay
    glm::vec2 OffsetMin() const { return {left.absolute, bottom.absolute}; }
    glm::vec2 OffsetMax() const { return {right.absolute, top.absolute}; }
    void SetOffsets(glm::vec2 min, glm::vec2 max);
    glm::vec2 SizeDelta() const { return OffsetMax() - OffsetMin(); }
    void SetSizeDelta(glm::vec2 delta); ///< the pivot stays where it is
    glm::vec2 AnchoredPosition() const { return OffsetMin() + SizeDelta() * PivotOffset(); }
    void SetAnchoredPosition(glm::vec2 position);

    virtual glm::vec2 PivotOffset() const { return glm::vec2(0.5f); } ///< the object's place within it, 0..1

    /// Brings the place up to date, once a layout pass, after all that it depends on.
    void Settle(unsigned pass);

    void OnCreated() override { ResolveSides(); }
    void OnEnabled() override { placeDue = true; }

protected:
    struct Span {
        float low = 0, high = 0;
    };
    /// Takes over new edges, in the parent's units.
    virtual void Place(std::optional<Span> across, std::optional<Span> upright) = 0;
    virtual void BeforeAnchoring() {}

private:
    void ResolveSides();
    void TieToParent();
    std::optional<Span> NewSpan(const Side& low, const Side& high, int axis);
    float EdgeOf(const Side& side, int axis) const;

    bool placeDue = true;
    unsigned settled = 0;

    BOOST_DESCRIBE_CLASS(Area, (Component), (left, right, bottom, top, inset, updateMode), (), ())
};

/// The rectangle of an object's area, else of the object itself, in its own units.
engine::Rect LocalRectOf(engine::Object& object);

} // namespace widgets
