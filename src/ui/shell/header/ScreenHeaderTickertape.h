#pragma once

#include "widgets/Label.h"

namespace ui::shell {

/// Scrolls a title that is too long for its header. Belongs on the title's object; other widgets have to cover the
/// header's ends.
class ScreenHeaderTickertape : public engine::Component {
public:
    static constexpr float DURATION_COFF = 0.375f; ///< seconds per character for a full pass
    static constexpr int CHAR_COUNT = 19; ///< length of the longest title that doesn't scroll

    void OnFrame(float seconds) override;
    void OnDisabled() override { StandStill(); }

private:
    void Begin(widgets::Label& label);
    void StandStill();

    widgets::EdgeAnchor left, right; ///< the title's original anchors while it scrolls
    std::string running; ///< the text that scrolls; otherwise empty
    float passed = 0; ///< fraction of a full pass

    BOOST_DESCRIBE_CLASS(ScreenHeaderTickertape, (Component), (), (), ())
};

} // namespace ui::shell
