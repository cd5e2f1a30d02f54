#pragma once

#include "widgets/Button.h"
#include "widgets/Label.h"
#include "widgets/Tweens.h"

namespace ui::shell {

/// How a button shows that it will be enabled soon: OverlapOnOf shades the whole button, OverlapLRFill shows a progress
/// bar on it.
enum class EBtnDelayType { OverlapOnOf, OverlapLRFill };
BOOST_DESCRIBE_ENUM(EBtnDelayType, OverlapOnOf, OverlapLRFill)

/// A button that leads to the next step. It can be enabled after a delay. OnClick may be raised during the delay, so
/// its handlers must do nothing while IsBtnNeedWait() returns true.
class StepButtonView : public engine::Component {
public:
    engine::Event<> OnClick, OnEnableDelayEnd;
    EBtnDelayType delayType = EBtnDelayType::OverlapLRFill;

    void SetText(const std::string& key) { buttonLabel->SetTextKey(key); }
    void SetBtnEnabled();
    void SetBtnDisabled(); ///< also hides the button
    void SetBtnEnabledWithDelay(float seconds);
    bool IsBtnNeedWait() const { return needEnableBtn; }

    // Scene files connect these functions to events: Click() to a click on the button, EndDelay() to the end of the
    // progress bar's animation, which SetBtnEnabledWithDelay() starts.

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
