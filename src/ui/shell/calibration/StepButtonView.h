#pragma once

#include "widgets/Button.h"
#include "widgets/Label.h"
#include "widgets/Tweens.h"

namespace ui::shell {

/// How a button looks until it is enabled: OverlapOnOf shades all of it, OverlapLRFill shows a bar that fills.
enum class EBtnDelayType { OverlapOnOf, OverlapLRFill };
BOOST_DESCRIBE_ENUM(EBtnDelayType, OverlapOnOf, OverlapLRFill)

/// A button that leads to the next step. If it is enabled with a delay, ignore OnClick while IsBtnNeedWait() returns
/// true.
class StepButtonView : public engine::Component {
public:
    engine::Event<> OnClick, OnEnableDelayEnd;
    EBtnDelayType delayType = EBtnDelayType::OverlapLRFill;

    void SetText(const std::string& key) { buttonLabel->SetTextKey(key); }
    void SetBtnEnabled();
    void SetBtnDisabled(); ///< also hides the button
    void SetBtnEnabledWithDelay(float seconds);
    bool IsBtnNeedWait() const { return needEnableBtn; }

    // Called when the button is clicked, and when the animation of its shade ends.

    void Click() { OnClick.Raise(); }
    void EndDelay();

private:
    engine::Routine EndDelayAfter(float seconds);

    engine::Ref<widgets::Label> buttonLabel;
    engine::Ref<widgets::TweenFill> buttonOverlapTween;
    bool needEnableBtn = false;
    engine::RoutineHandle delay;

    BOOST_DESCRIBE_CLASS(StepButtonView, (Component), (delayType, Click, EndDelay, SetBtnEnabledWithDelay), (),
                         (buttonLabel, buttonOverlapTween))
};

} // namespace ui::shell
