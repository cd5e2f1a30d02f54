#pragma once

#include "widgets/Label.h"

namespace ui::shell {

/// Scrolls this object's title if it is too long for the header. Other widgets must cover both ends of the header, so
/// that the title disappears behind them.
class ScreenHeaderTickertape : public engine::Component {
public:
    static constexpr float DURATION_COFF = 0.375f; ///< duration of one scroll cycle, in seconds per character
    static constexpr int CHAR_COUNT = 19; ///< length of the longest title that doesn't scroll

    void OnFrame(float seconds) override;
    void OnDisabled() override { StopScrolling(); }

private:
    void StartScrolling(widgets::Label& label);
    void StopScrolling();

    widgets::EdgeAnchor left, right; ///< original anchors of the title, restored when it stops scrolling
    std::string scrollingText; ///< empty if the title doesn't scroll
    float scrollProgress = 0; ///< in the current cycle, 0..1

    BOOST_DESCRIBE_CLASS(ScreenHeaderTickertape, (Component), (), (), ())
};

} // namespace ui::shell
