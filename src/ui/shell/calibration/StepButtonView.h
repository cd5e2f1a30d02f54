#pragma once

#include "widgets/Button.h"
#include "widgets/Label.h"
#include "widgets/Tweens.h"

namespace ui::shell {

/// How a button makes a person wait: disabled under its whole shade, or with a shade that fills.
enum class EBtnDelayType { OverlapOnOf, OverlapLRFill };
BOOST_DESCRIBE_ENUM(EBtnDelayType, OverlapOnOf, OverlapLRFill)

/// Leads on to the next step. It can make a person wait first; taps do nothing until that is over.
class StepButtonView : public engine::Component {
public:
    engine::Event<> OnClick, OnEnableDelayEnd;
    EBtnDelayType delayType = EBtnDelayType::OverlapLRFill;

    void SetText(const std::string& key) { buttonLabel->SetTextKey(key); }
    void SetBtnEnabled();
    void SetBtnDisabled(); ///< hidden
    void SetBtnEnabledWithDelay(float seconds);
    bool IsBtnNeedWait() const { return needEnableBtn; }

    // For the button, and the tween of its shade.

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
