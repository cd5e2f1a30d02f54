#pragma once

#include "widgets/Button.h"
#include "widgets/Label.h"

namespace game_host {

/// Base class of in-game dialogs. Each has two buttons, which hide the dialog and then call their callbacks.
class ADDialog : public engine::Component {
public:
    engine::Ref<widgets::Button> acceptButton, declineButton;
    engine::Ref<widgets::Label> headerText, contentText;

    void Show(engine::Callback<> onAccept, engine::Callback<> onDecline);
    void Hide();
    bool IsShown() const { return GetObject().IsActiveInHierarchy(); }

    void OnStarted() override;

protected:
    static void SetButtonTextIfCan(widgets::Button* button, const std::string& textKey);

private:
    void Accept() { Answer(onAcceptDelegate); }
    void Decline() { Answer(onDeclineDelegate); }
    void Answer(engine::Callback<> answer);

    engine::Callback<> onAcceptDelegate, onDeclineDelegate;

    BOOST_DESCRIBE_CLASS(ADDialog, (Component), (acceptButton, declineButton, headerText, contentText), (), ())
};

} // namespace game_host
