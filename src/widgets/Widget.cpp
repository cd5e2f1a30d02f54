#include "widgets/Widget.h"

#include "engine/core/Rounding.h"
#include "widgets/Panel.h"

namespace widgets {

using engine::Object;
using engine::Rect;
using engine::RoundHalfEven;

Widget& Widget::FirstWidgetOfObject() const {
    if (!firstWidgetOfObject)
        firstWidgetOfObject = GetObject().Get<Widget>();
    return firstWidgetOfObject ? *firstWidgetOfObject : const_cast<Widget&>(*this);
}

Widget& Widget::MakeTouchable(Object& object) {
    auto* widget = object.Get<Widget>();
    if (!widget)
        widget = &object.Add<Widget>();
    widget->collider = true;
    return *widget;
}

int Widget::Width() const {
    return RoundHalfEven(GetObject().size.x);
}

int Widget::Height() const {
    return RoundHalfEven(GetObject().size.y);
}

void Widget::SetSize(int width, int height) {
    glm::vec2 size(std::max(width, MinWidth()), std::max(height, MinHeight()));
    if (size == GetObject().size)
        return;
    GetObject().size = size;
    FirstWidgetOfObject().onSizeChanged.Raise();
    if (this != &FirstWidgetOfObject())
        onSizeChanged.Raise();
}

void Widget::MakePixelPerfect() {
    auto& transform = GetTransform();
    transform.SetLocalPosition(glm::round(transform.LocalPosition()));
    transform.SetLocalScale(glm::vec3(1));
}

static float OwnAlpha(Object& object) {
    float alpha = 1;
    if (auto* widget = object.Get<Widget>())
        alpha *= widget->color.a;
    if (auto* panel = object.Get<Panel>())
        alpha *= panel->alpha;
    return alpha;
}

float Widget::FinalAlpha() const {
    float alpha = color.a;
    if (auto* panel = GetObject().Get<Panel>())
        alpha *= panel->alpha;
    for (auto* object = GetObject().Parent(); object; object = object->Parent())
        alpha *= OwnAlpha(*object);
    return alpha;
}

glm::vec2 Widget::PivotOffset() const {
    int place = int(FirstWidgetOfObject().pivot);
    return {float(place % 3) * 0.5f, 1 - float(place / 3) * 0.5f};
}

Rect Widget::LocalRect() {
    glm::vec2 min = -PivotOffset() * GetObject().size;
    return {min, min + GetObject().size};
}

std::array<glm::vec2, 4> Widget::LocalCorners() {
    Rect rect = LocalRect();
    return {rect.min, {rect.min.x, rect.max.y}, rect.max, {rect.max.x, rect.min.y}};
}

std::array<glm::vec3, 4> Widget::WorldCorners() {
    std::array<glm::vec3, 4> corners;
    std::ranges::transform(LocalCorners(), corners.begin(),
                           [&](glm::vec2 corner) { return GetTransform().PointToWorld({corner, 0}); });
    return corners;
}

void Widget::FitCollider() {
    Rect rect = LocalRect();
    colliderCenter = (rect.min + rect.max) * 0.5f;
    colliderSize = rect.Size();
}

Rect Widget::ColliderRect() {
    if (autoResizeCollider)
        FitCollider();
    return {colliderCenter - colliderSize * 0.5f, colliderCenter + colliderSize * 0.5f};
}

void Widget::Place(std::optional<EdgePositions> horizontal, std::optional<EdgePositions> vertical) {
    auto& transform = GetTransform();
    glm::vec3 position = transform.LocalPosition();
    glm::vec2 pivotOffset = PivotOffset();
    glm::vec2 size = GetObject().size;
    if (horizontal) {
        position.x = horizontal->low + (horizontal->high - horizontal->low) * pivotOffset.x;
        if (left.target && right.target)
            size.x = std::floor(horizontal->high - horizontal->low + 0.5f);
    }
    if (vertical) {
        position.y = vertical->low + (vertical->high - vertical->low) * pivotOffset.y;
        if (bottom.target && top.target)
            size.y = std::floor(vertical->high - vertical->low + 0.5f);
    }
    if (position != transform.LocalPosition())
        transform.SetLocalPosition(position);
    if (size != GetObject().size)
        SetSize(int(size.x), int(size.y));
    ApplyAspect();
}

void Widget::ApplyAspect() {
    if (keepAspect == KeepAspect::FromWidth)
        SetHeight(RoundHalfEven(float(Width()) / aspectRatio));
    if (keepAspect == KeepAspect::FromHeight)
        SetWidth(RoundHalfEven(float(Height()) * aspectRatio));
}

bool Widget::Refresh(float inherited) {
    BeforeRefresh();
    DrawnState state{color,      inherited, GetObject().size, FirstWidgetOfObject().pivot,
                     drawRegion, material,  GetBlending()};
    if (!changed && state == drawnState && !HasAppearanceChanged())
        return false;
    drawnState = state;
    changed = false;
    // Fill a shared buffer first, so that each widget allocates only the memory that its quads need.
    static Geometry scratch;
    scratch.Clear();
    OnFill(scratch);
    geometry = scratch;
    return true;
}

} // namespace widgets
