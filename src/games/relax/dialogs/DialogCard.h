#pragma once

#include "widgets/Grid.h"
#include "widgets/Table.h"

namespace games::relax {

/// The background of a dialog. Its height adapts to the rows and to the buttons below them.
class DialogCard : public engine::Component {
public:
    engine::Ref<widgets::Table> rows;
    engine::Ref<widgets::Grid> buttons; ///< arranged side by side, in the middle
    float margin = 45; ///< distance of the upper and lower edge from the content, in units
    float buttonsOffset = 35; ///< distance between the rows and the buttons, in units

    void OnEnabled() override { Arrange(); }
    void OnFrame(float) override { Arrange(); }

private:
    void Arrange();

    BOOST_DESCRIBE_CLASS(DialogCard, (Component), (rows, buttons, margin, buttonsOffset), (), ())
};

} // namespace games::relax
