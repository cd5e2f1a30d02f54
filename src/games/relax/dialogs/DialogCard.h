#pragma once

#include "widgets/Grid.h"
#include "widgets/Table.h"

namespace games::relax {

/// The background of a dialog. Its height adapts to the rows and to the buttons below them.
class DialogCard : public engine::Component {
public:
    engine::Ref<widgets::Table> rows;
    engine::Ref<widgets::Grid> buttons; ///< arranges the dialog's buttons side by side
    float margin = 45; ///< distance of the card's upper and lower edge from its content, in units of the screen layout
    float buttonsOffset = 35; ///< distance between the rows and the buttons, in units of the screen layout

    void OnEnabled() override { Arrange(); }
    void OnFrame(float) override { Arrange(); }

private:
    void Arrange();

    BOOST_DESCRIBE_CLASS(DialogCard, (Component), (rows, buttons, margin, buttonsOffset), (), ())
};

} // namespace games::relax
