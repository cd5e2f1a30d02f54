#pragma once

#include "widgets/Button.h"
#include "widgets/Label.h"
#include "widgets/Tweens.h"

namespace ui::shell {

/// Leads on to the next step. It can make a person wait first: a shade fills it, and taps do nothing until it is full.
class StepButtonView : public engine::Component {
public:
    engine::Event<> OnClick, OnEnableDelayEnd;

    void SetText(const std::string& key) { buttonLabel->SetTextKey(key); }
    void SetBtnEnabled();
    void SetBtnDisabled(); ///< hidden
    void SetBtnEnabledWithDelay(float seconds);
    bool IsBtnNeedWait() const { return needEnableBtn; }

    // For the button, and the tween of its shade.

    void Click() { OnClick.Raise(); }
    void EndDelay();

private:
    engine::Ref<widgets::Label> buttonLabel;
    engine::Ref<widgets::TweenFill> buttonOverlapTween;
    bool needEnableBtn = false;

    BOOST_DESCRIBE_CLASS(StepButtonView, (Component), (Click, EndDelay), (), (buttonLabel, buttonOverlapTween))
};

} // namespace ui::shell
