#pragma once

#include "widgets/Grid.h"
#include "widgets/Table.h"

namespace games::relax {

/// The background of a dialog. Its height adapts to the dialog's content.
class DialogCard : public engine::Component {
public:
    engine::Ref<widgets::Table> rows; ///< stacks the dialog's header, its text and any other content above the buttons
    engine::Ref<widgets::Grid> buttons; ///< arranges the dialog's buttons side by side
    float margin = 45; ///< space at the top and bottom of the card, in layout units
    float buttonsOffset = 35; ///< space between the buttons and the rows above them, in layout units

    void OnEnabled() override { Arrange(); }
    void OnFrame(float) override { Arrange(); }

private:
    void Arrange();

    BOOST_DESCRIBE_CLASS(DialogCard, (Component), (rows, buttons, margin, buttonsOffset), (), ())
};

} // namespace games::relax
