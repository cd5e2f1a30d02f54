#include "ui/shell/sensors/preparation/ElectrodesStateSetter.h"

#include "widgets/Tween.h"

namespace ui::shell {

using devices::EResistanceState;

void ElectrodesStateSetter::SetTexture(EResistanceSource channel, EResistanceState electrodeState) {
    if (electrodeState == EResistanceState::Unknown)
        return;
    const engine::Ref<widgets::Image> marks[] = {O1Texture, O2Texture, T3Texture, T4Texture};
    widgets::Image& mark = *marks[size_t(channel)];
    const auto& look = electrodeState == EResistanceState::Lost     ? error
                       : electrodeState == EResistanceState::Normal ? succsess
                                                                    : succsess_warning;
    if (mark.sprite == look)
        return;
    mark.SetSprite(look);
    if (auto* tween = mark.Get<widgets::Tween>()) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

} // namespace ui::shell
