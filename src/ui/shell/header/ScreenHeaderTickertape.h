#pragma once

#include "widgets/Label.h"

namespace ui::shell {

/// Lets a long title run through its header, between the buttons. On the title's own object, below what covers the
/// header's ends.
class ScreenHeaderTickertape : public engine::Component {
public:
    static constexpr float DURATION_COFF = 0.375f; ///< seconds a character, for the whole way
    static constexpr int CHAR_COUNT = 19; ///< the longest title that stands still

    void OnFrame(float seconds) override;
    void OnDisabled() override { StandStill(); }

private:
    void Begin(widgets::Label& label);
    void StandStill();

    widgets::Side left, right; ///< the title's own, while it runs
    std::string running; ///< the text that runs; none while it stands
    float passed = 0; ///< of the way, 0..1

    BOOST_DESCRIBE_CLASS(ScreenHeaderTickertape, (Component), (), (), ())
};

} // namespace ui::shell
