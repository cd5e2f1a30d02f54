#pragma once

#include "widgets/Button.h"
#include "widgets/Label.h"
#include "widgets/Tweens.h"

namespace ui::shell {

/// How a button shows that it isn't enabled yet: disabled and fully shaded, or with a shade that fills gradually.
enum class EBtnDelayType { OverlapOnOf, OverlapLRFill };
BOOST_DESCRIBE_ENUM(EBtnDelayType, OverlapOnOf, OverlapLRFill)

/// A button that leads to the next step. It can be enabled after a delay; ignore OnClick while IsBtnNeedWait().
class StepButtonView : public engine::Component {
public:
    engine::Event<> OnClick, OnEnableDelayEnd;
    EBtnDelayType delayType = EBtnDelayType::OverlapLRFill;

    void SetText(const std::string& key) { buttonLabel->SetTextKey(key); }
    void SetBtnEnabled();
    void SetBtnDisabled(); ///< also hides the button
    void SetBtnEnabledWithDelay(float seconds);
    bool IsBtnNeedWait() const { return needEnableBtn; }

    // Handlers of the button and of its shade's tween.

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
