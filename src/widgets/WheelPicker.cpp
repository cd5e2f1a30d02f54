#include "widgets/WheelPicker.h"

#include "engine/core/Format.h"

namespace widgets {

constexpr float wheelDecayRate = 2.5f; ///< of the wheel's speed, per second
constexpr float snapSpeed = 1.5f; ///< rows per second; below this speed, the wheel moves to the nearest row
constexpr float snapDecayRate = 12;

void WheelPicker::OnCreated() {
    Widget::MakeTouchable(GetObject());
    if (initInAwake)
        Setup();
}

void WheelPicker::Setup() {
    for (int i = int(rows.size()); i < visibleRows + 2; ++i) {
        auto& object = GetObject().AddChild("row" + std::to_string(i));
        auto& label = object.Add<Label>();
        label.alignment = Alignment::Center;
        label.SetSize(Get<Widget>()->Width(), int(rowHeight));
        rows.push_back(&label);
    }
    SetValueSilently(CurrentValue());
}

void WheelPicker::SetValueSilently(int value) {
    middleRow = float(std::clamp(value, minValue, maxValue) - minValue);
    velocity = 0;
    lastNotifiedValue = CurrentValue();
    ShowRows();
}

int WheelPicker::CurrentValue() const {
    int row = int(std::lround(middleRow)) % Count();
    return minValue + (row < 0 ? row + Count() : row);
}

void WheelPicker::SetFont(FontRef value) {
    font = std::move(value);
    ShowRows();
}

void WheelPicker::SetFontSize(int size) {
    fontSize = size;
    ShowRows();
}

void WheelPicker::Rotate(float by) {
    middleRow += by;
    if (!wraps) {
        float within = std::clamp(middleRow, 0.f, float(Count() - 1));
        if (within != middleRow)
            velocity = 0;
        middleRow = within;
    }
    ShowRows();
}

void WheelPicker::ShowRows() {
    const int count = int(rows.size()), middle = int(std::lround(middleRow));
    const float reach = float(visibleRows) * 0.5f;
    for (int i = 0; i < count; ++i) {
        Label* row = rows[size_t(i)];
        if (!row)
            continue;
        int number = middle + i - count / 2;
        float distance = float(number) - middleRow;
        float nearness = engine::Clamp01(1 - std::abs(distance) / reach);
        bool exists = wraps || (number >= 0 && number < Count());
        int value = minValue + (number % Count() + Count()) % Count();
        row->text = exists ? engine::Format(format, value) : "";
        if (font)
            row->font = font;
        row->fontSize = fontSize;
        row->color = engine::Color(glm::vec3(color), color.a * nearness * nearness);
        float size = 0.7f + 0.3f * nearness;
        row->GetTransform().SetLocalPosition({0, -distance * rowHeight * (0.85f + 0.15f * nearness), 0});
        row->GetTransform().SetLocalScale(glm::vec3(size, size, 1));
    }
}

void WheelPicker::OnPress(bool down) {
    if (down)
        velocity = 0;
}

bool WheelPicker::WantsDrag(glm::vec2 direction) const {
    return IsActiveAndEnabled() && std::abs(direction.y) > std::abs(direction.x);
}

void WheelPicker::OnDrag(glm::vec3 from, glm::vec3 to) {
    auto& transform = GetTransform();
    float by = (transform.PointToLocal(to).y - transform.PointToLocal(from).y) / rowHeight;
    dragged += by;
    Rotate(by);
}

bool WheelPicker::OnScroll(float notches) {
    scrolled -= notches;
    const float wholeRows = std::trunc(scrolled);
    scrolled -= wholeRows;
    Rotate(wholeRows);
    return true;
}

void WheelPicker::OnFrame(float seconds) {
    if (seconds <= 0)
        return;
    MeasureVelocity();
    if (IsDragging())
        return;
    if (std::abs(velocity) > snapSpeed) {
        Rotate(velocity * seconds);
        velocity *= std::exp(-wheelDecayRate * seconds);
        return;
    }
    velocity = 0;
    float rest = std::round(middleRow) - middleRow;
    if (rest != 0)
        Rotate(std::abs(rest) < 0.01f ? rest : rest * (1 - std::exp(-snapDecayRate * seconds)));
    else if (lastNotifiedValue != CurrentValue()) {
        lastNotifiedValue = CurrentValue();
        onChange.Raise();
    }
}

} // namespace widgets
