#pragma once

#include "widgets/Grid.h"
#include "widgets/Table.h"

namespace games::relax {

/// The background of a dialog. Its height fits the rows and the buttons below them.
class DialogCard : public engine::Component {
public:
    engine::Ref<widgets::Table> rows;
    engine::Ref<widgets::Grid> buttons; ///< side by side, in the middle
    float margin = 45; ///< around the content
    float buttonsOffset = 35; ///< between the rows and the buttons

    void OnEnabled() override { Arrange(); }
    void OnFrame(float) override { Arrange(); }

private:
    void Arrange();

    BOOST_DESCRIBE_CLASS(DialogCard, (Component), (rows, buttons, margin, buttonsOffset), (), ())
};

} // namespace games::relax
