#include "games/relax/dialogs/DialogCard.h"

#include "engine/core/Rounding.h"

namespace games::relax {

void DialogCard::Arrange() {
    rows->Reposition();
    buttons->Reposition();
    const float below = buttons->GetChildList().empty() ? 0 : buttonsOffset + buttons->cellHeight;
    const float height = rows->Height() + below + 2 * margin;
    Get<widgets::Widget>()->SetHeight(engine::Truncate(height));
    rows->GetTransform().SetLocalPosition({0, height / 2 - margin, 0});
    buttons->GetTransform().SetLocalPosition({0, margin + buttons->cellHeight / 2 - height / 2, 0});
}

} // namespace games::relax
