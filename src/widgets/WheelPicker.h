#pragma once

#include "engine/scene/Component.h"
#include "widgets/FlickListener.h"
#include "widgets/Label.h"
#include "widgets/Palette.h"

namespace widgets {

/// A wheel of numbers that the user spins. The number in the middle is the value.
class WheelPicker : public engine::Component, public FlickListener {
public:
    int minValue = 0, maxValue = 59;
    bool wraps = true;
    bool initInAwake = true; ///< if true, OnCreated() calls Setup(); otherwise, the owner must call it
    std::string format = "{0:D2}";
    FontRef font;
    int fontSize = 36;
    engine::Color color = Palette::ColorLabelGray;
    float rowHeight = 60;
    int visibleRows = 5;
    engine::Event<> onChange; ///< raised when the wheel stops at another number

    void Setup();
    void SetValueSilently(int value);
    int CurrentValue() const;
    bool IsMoving() const { return IsDragging() || velocity != 0 || middleRow != std::round(middleRow); }
    void SetFont(FontRef value);
    void SetFontSize(int size);

    void OnCreated() override;
    void OnFrame(float seconds) override;
    void OnPress(bool down) override;
    bool WantsDrag(glm::vec2 direction) const override;
    void OnDrag(glm::vec3 from, glm::vec3 to) override;
    bool OnScroll(float notches) override;

private:
    int Count() const { return maxValue - minValue + 1; }
    void Rotate(float rows);
    void ShowRows();

    std::vector<engine::Ref<Label>> rows;
    float middleRow = 0; ///< index; fractional while the wheel moves
    float scrolled = 0; ///< scrolled part of a row, -1..1; touchpads scroll by less than a row at a time
    int lastNotifiedValue = 0;

    BOOST_DESCRIBE_CLASS(WheelPicker, (Component),
                         (minValue, maxValue, wraps, initInAwake, format, font, fontSize, color, rowHeight, visibleRows,
                          onChange),
                         (), ())
};

} // namespace widgets
