#include "widgets/ScrollView.h"

#include "widgets/UiRoot.h"

namespace widgets {

using engine::Rect;

constexpr float scrollDecayRate = 2.2f; ///< of the scroll speed, per second
constexpr float overshootDecayRate = 14; ///< per second; moves back content that was dragged beyond its end
constexpr float touchStopSpeed = 100; ///< layout units per second; above this speed, a touch only stops the movement
constexpr float minScrollSpeed = 4; ///< layout units per second; slower movement isn't visible
constexpr float resistance = 0.45f; ///< movement of content beyond its ends, as a fraction of the finger's movement
constexpr float wheelStep = 90; ///< layout units per notch of the mouse wheel

void ScrollView::OnCreated() {
    GetPanel().collider = true;
}

void ScrollView::OnDisabled() {
    isDragging = false;
    velocity = glm::vec2(0);
}

/// Returns the bounds of the content, in the panel's local coordinates.
Rect ScrollView::ContentRect() const {
    Rect content{glm::vec2(std::numeric_limits<float>::max()), glm::vec2(std::numeric_limits<float>::lowest())};
    const auto& transform = GetTransform();
    glm::mat4 toPanel = glm::inverse(transform.ToWorld());
    for (size_t i = 0; i < GetObject().ChildCount(); ++i)
        GetObject().Child(i).ForEachActiveInSubtree<Widget>([&](Widget& widget) {
            Rect rect = widget.LocalRect();
            glm::mat4 matrix = toPanel * widget.GetTransform().ToWorld();
            for (glm::vec2 corner : {rect.min, rect.max}) {
                glm::vec2 place(matrix * glm::vec4(corner, 0, 1));
                content.min = glm::min(content.min, place);
                content.max = glm::max(content.max, place);
            }
        });
    return content.min.x > content.max.x ? GetPanel().LocalRect() : content;
}

void ScrollView::MoveRelative(glm::vec2 delta) {
    if (delta != glm::vec2(0))
        isPinnedToBeginning = false;
    Shift(delta);
}

void ScrollView::Shift(glm::vec2 delta) {
    if (delta == glm::vec2(0))
        return;
    auto& transform = GetTransform();
    transform.SetLocalPosition(transform.LocalPosition() + glm::vec3(delta, 0));
    GetPanel().clipOffset -= delta;
}

glm::vec2 ScrollView::RestrictToAllowedAxes(glm::vec2 delta) const {
    if (movement == Movement::Vertical)
        delta.x = 0;
    if (movement == Movement::Horizontal)
        delta.y = 0;
    return delta;
}

/// Returns the distance by which the content must move so that it covers the panel. Content that is smaller than the
/// panel is aligned with the panel's upper left corner.
glm::vec2 ScrollView::Overshoot() const {
    Rect content = ContentRect(), shown = GetPanel().LocalRect();
    glm::vec2 toStart(shown.min.x - content.min.x, shown.max.y - content.max.y);
    glm::vec2 toEnd(shown.max.x - content.max.x, shown.min.y - content.min.y);
    glm::vec2 spare = content.Size() - shown.Size(), move(0);
    if (spare.x <= 0 || toStart.x < 0)
        move.x = toStart.x;
    else if (toEnd.x > 0)
        move.x = toEnd.x;
    if (spare.y <= 0 || toStart.y > 0)
        move.y = toStart.y;
    else if (toEnd.y < 0)
        move.y = toEnd.y;
    return RestrictToAllowedAxes(move);
}

glm::vec2 ScrollView::DistanceToBeginning() const {
    Rect content = ContentRect(), shown = GetPanel().LocalRect();
    return RestrictToAllowedAxes({shown.min.x - content.min.x, shown.max.y - content.max.y});
}

void ScrollView::ResetPosition() {
    GetPanel().UpdateAnchors();
    velocity = glm::vec2(0);
    Shift(DistanceToBeginning());
    isPinnedToBeginning = true;
}

void ScrollView::UpdatePosition() {
    Shift(Overshoot());
}

/// Ignores drags if all content fits, so that a press with an unsteady finger remains a press.
bool ScrollView::WantsDrag(glm::vec2 direction) const {
    if (!IsActiveAndEnabled())
        return false;
    constexpr float unseen = 1;
    const bool isUpright = std::abs(direction.y) >= std::abs(direction.x);
    return RestrictToAllowedAxes(ContentRect().Size() - GetPanel().LocalRect().Size())[isUpright] > unseen;
}

bool ScrollView::OnTouch() {
    return glm::length(std::exchange(velocity, glm::vec2(0))) > touchStopSpeed;
}

void ScrollView::OnDragStart() {
    isDragging = true;
    velocity = dragged = glm::vec2(0);
}

void ScrollView::OnDrag(glm::vec3 from, glm::vec3 to) {
    auto* parent = GetObject().Parent();
    if (parent) {
        from = parent->transform.PointToLocal(from);
        to = parent->transform.PointToLocal(to);
    }
    glm::vec2 delta = RestrictToAllowedAxes(to - from), beyond = Overshoot();
    for (int axis = 0; axis < 2; ++axis)
        if (beyond[axis] * delta[axis] < 0)
            delta[axis] *= resistance;
    dragged += delta;
    MoveRelative(delta);
}

bool ScrollView::OnScroll(float notches) {
    if (!IsActiveAndEnabled())
        return false;
    velocity = glm::vec2(0);
    MoveRelative(RestrictToAllowedAxes(glm::vec2(notches, -notches) * wheelStep));
    UpdatePosition();
    return true;
}

void ScrollView::OnFrame(float seconds) {
    if (seconds <= 0)
        return;
    if (isDragging) {
        // Average the velocity over the last few frames. While the finger pauses, the average falls to 0, so that the
        // content doesn't keep moving after the finger is lifted.
        velocity = glm::mix(velocity, dragged / seconds, 0.5f);
        dragged = glm::vec2(0);
    } else if (!isPinnedToBeginning) {
        ApplyMomentum(seconds);
    }
}

/// Updates the scroll position in OnLateFrame(), because tables and grids place the content in OnFrame().
void ScrollView::OnLateFrame(float) {
    if (std::exchange(wasJustEnabled, false)) {
        if (auto* root = GetObject().GetInSelfOrParents<UiRoot>())
            root->Layout();
        UpdatePosition();
    }
    if (isPinnedToBeginning)
        Shift(DistanceToBeginning());
    SyncScrollBar(verticalBar, 1, lastVerticalBarValue);
    SyncScrollBar(horizontalBar, 0, lastHorizontalBarValue);
}

void ScrollView::ApplyMomentum(float seconds) {
    glm::vec2 beyond = Overshoot(), before = GetPanel().clipOffset;
    for (int axis = 0; axis < 2; ++axis) {
        if (beyond[axis] != 0) {
            velocity[axis] = 0;
            beyond[axis] *= std::abs(beyond[axis]) < 0.5f ? 1 : 1 - std::exp(-overshootDecayRate * seconds);
        }
    }
    if (glm::length(velocity) < minScrollSpeed)
        velocity = glm::vec2(0);
    Shift(beyond + velocity * seconds);
    velocity *= std::exp(-scrollDecayRate * seconds);
    if (GetPanel().clipOffset != before)
        onMomentumMove.Raise();
}

/// If the scroll bar's value has changed, scrolls to it. Otherwise, sets the scroll bar to the current scroll position.
void ScrollView::SyncScrollBar(ProgressBar* bar, int axis, float& lastBarValue) {
    if (!bar)
        return;
    Rect content = ContentRect(), shown = GetPanel().LocalRect();
    float spare = content.Size()[axis] - shown.Size()[axis];
    float hidden = axis == 1 ? content.max.y - shown.max.y : shown.min.x - content.min.x;
    if (bar->Value() != lastBarValue) {
        float move = (bar->Value() * std::max(spare, 0.f) - hidden) * (axis == 1 ? 1.f : -1.f);
        MoveRelative(axis == 1 ? glm::vec2(0, move) : glm::vec2(move, 0));
    } else {
        bar->SetValueSilently(spare > 0 ? hidden / spare : 0);
    }
    lastBarValue = bar->Value();
}

} // namespace widgets
