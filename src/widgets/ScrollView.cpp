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
    OnDragEnd();
    velocity = 0;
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

void ScrollView::MoveRelative(float delta) {
    if (delta != 0)
        isPinnedToBeginning = false;
    Shift(delta);
}

void ScrollView::Shift(float delta) {
    if (delta == 0)
        return;
    auto& transform = GetTransform();
    transform.SetLocalPosition(transform.LocalPosition() + glm::vec3(0, delta, 0));
    GetPanel().clipOffset.y -= delta;
}

/// Returns the distance by which the content must move so that it covers the panel. Content that is smaller than the
/// panel is aligned with the panel's upper edge.
float ScrollView::Overshoot() const {
    Rect content = ContentRect(), shown = GetPanel().LocalRect();
    const float toStart = shown.max.y - content.max.y, toEnd = shown.min.y - content.min.y;
    if (content.Size().y <= shown.Size().y || toStart > 0)
        return toStart;
    return std::min(toEnd, 0.f);
}

float ScrollView::ScrolledDistance() const {
    return ContentRect().max.y - GetPanel().LocalRect().max.y;
}

void ScrollView::ResetPosition() {
    GetPanel().UpdateAnchors();
    velocity = 0;
    Shift(-ScrolledDistance());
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
    return isUpright && ContentRect().Size().y - GetPanel().LocalRect().Size().y > unseen;
}

bool ScrollView::OnTouch() {
    return std::abs(std::exchange(velocity, 0.f)) > touchStopSpeed;
}

void ScrollView::OnDrag(glm::vec3 from, glm::vec3 to) {
    auto* parent = GetObject().Parent();
    if (parent) {
        from = parent->transform.PointToLocal(from);
        to = parent->transform.PointToLocal(to);
    }
    float delta = to.y - from.y;
    if (Overshoot() * delta < 0)
        delta *= resistance;
    dragged += delta;
    MoveRelative(delta);
}

bool ScrollView::OnScroll(float notches) {
    if (!IsActiveAndEnabled())
        return false;
    velocity = 0;
    MoveRelative(-notches * wheelStep);
    UpdatePosition();
    return true;
}

void ScrollView::OnFrame(float seconds) {
    if (seconds <= 0)
        return;
    MeasureVelocity();
    if (!IsDragging() && !isPinnedToBeginning)
        ApplyMomentum(seconds);
}

/// Updates the scroll position in OnLateFrame(), because tables and grids place the content in OnFrame().
void ScrollView::OnLateFrame(float) {
    if (std::exchange(wasJustEnabled, false)) {
        if (auto* root = GetObject().GetInSelfOrParents<UiRoot>())
            root->Layout();
        UpdatePosition();
    }
    if (isPinnedToBeginning)
        Shift(-ScrolledDistance());
    SyncScrollBar();
}

void ScrollView::ApplyMomentum(float seconds) {
    const glm::vec2 before = GetPanel().clipOffset;
    float beyond = Overshoot();
    if (beyond != 0) {
        velocity = 0;
        beyond *= std::abs(beyond) < 0.5f ? 1 : 1 - std::exp(-overshootDecayRate * seconds);
    }
    if (std::abs(velocity) < minScrollSpeed)
        velocity = 0;
    Shift(beyond + velocity * seconds);
    velocity *= std::exp(-scrollDecayRate * seconds);
    if (GetPanel().clipOffset != before)
        onMomentumMove.Raise();
}

/// If the scroll bar's value has changed, scrolls to it. Otherwise, sets the scroll bar to the current scroll position.
void ScrollView::SyncScrollBar() {
    if (!verticalBar)
        return;
    Rect content = ContentRect(), shown = GetPanel().LocalRect();
    const float spare = std::max(content.Size().y - shown.Size().y, 0.f), hidden = content.max.y - shown.max.y;
    if (verticalBar->Value() != lastBarValue)
        MoveRelative(verticalBar->Value() * spare - hidden);
    else
        verticalBar->SetValueSilently(spare > 0 ? hidden / spare : 0);
    lastBarValue = verticalBar->Value();
}

} // namespace widgets
