#include "widgets/UiRoot.h"

#include "engine/display/Display.h"
#include "engine/render/RenderRegistry.h"
#include "engine/scene/World.h"

namespace widgets {

static std::vector<UiRoot*>& Roots() {
    static std::vector<UiRoot*> roots;
    return roots;
}

const std::vector<UiRoot*>& UiRoot::All() {
    return Roots();
}

void UiRoot::OnEnabled() {
    Widget::OnEnabled();
    Roots().push_back(this);
    engine::World::Get().onPrepareRender.AddUnique({this, &UiRoot::DrawFrame});
    GetObject().size = ScreenSizeInUnits();
}

void UiRoot::OnDisabled() {
    std::erase(Roots(), this);
    engine::World::Get().onPrepareRender.Remove({this, &UiRoot::DrawFrame});
}

float UiRoot::UnitsPerPixel() {
    glm::vec2 pixels = glm::max(engine::RenderRegistry::Get().ScreenSize(), glm::ivec2(1));
    return std::max(float(shortSide) / std::min(pixels.x, pixels.y), float(longSide) / std::max(pixels.x, pixels.y));
}

glm::vec2 UiRoot::ScreenSizeInUnits() {
    return glm::roundEven(glm::vec2(engine::RenderRegistry::Get().ScreenSize()) * UnitsPerPixel());
}

glm::vec2 UiRoot::WorldToViewport(glm::vec3 point) const {
    return glm::vec2(GetTransform().PointToLocal(point)) / ScreenSizeInUnits() + 0.5f;
}

glm::vec3 UiRoot::ViewportToWorld(glm::vec2 position) const {
    return GetTransform().PointToWorld({(position - 0.5f) * ScreenSizeInUnits(), 0});
}

glm::vec3 UiRoot::ScreenToWorld(glm::vec2 pixels) const {
    return ViewportToWorld(pixels / glm::vec2(engine::RenderRegistry::Get().ScreenSize()));
}

void UiRoot::Layout() {
    glm::vec2 units = ScreenSizeInUnits();
    if (GetObject().size != units)
        SetSize(int(units.x), int(units.y));
    order.Collect(GetObject());
}

engine::Object* UiRoot::HitTest(glm::vec3 worldPoint) {
    Layout();
    return order.HitTest(worldPoint);
}

void UiRoot::DrawFrame() {
    Layout();
    if (auto* display = engine::Display::Get(); display && display->IsDrawingEnabled())
        Draw(display->GetCanvas());
}

void UiRoot::Draw(engine::Canvas& canvas) {
    drawListBuilder.Update(order);
    canvas.Draw(drawListBuilder.List());
}

} // namespace widgets
