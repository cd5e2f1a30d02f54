#include "cloud/login/SignInButtonController.h"

#include "cloud/auth/AppleAuth.h"
#include "cloud/auth/FacebookAuth.h"
#include "engine/core/Log.h"

namespace cloud {

void SignInButtonController::InitSignInButtons() {
    const auto show = [](const GameObject& object, bool isShown) {
        if (object)
            object->SetActive(isShown);
    };
    show(VeltraSignInGO, true);
    for (const auto* other : {&PravelSignInGO, &MiotraAllSignInGO, &AvenorSignInGO})
        show(*other, false);

    const std::pair<GameObject, bool> offered[] = {
        {signInVeltraGoogleBtnGO, true},
        {signInVeltraAppleBtnGO, AppleAuth::IsAppleAuthEnable()},
        {signInVeltraFacebookBtnGO, FacebookAuth::IsFacebookAuthEnable},
    };
    std::vector<widgets::Widget*> visible;
    for (const auto& [button, isOffered] : offered) {
        show(button, isOffered);
        if (auto* widget = button && isOffered ? button->Get<widgets::Widget>() : nullptr)
            visible.push_back(widget);
    }
    SetLRAnchors(visible);
    show(LoginWithLabelGo, true);
}

void SignInButtonController::SetLRAnchors(const std::vector<widgets::Widget*>& buttons) {
    for (size_t i = 0; i < buttons.size(); ++i) {
        const auto [left, right] = GetLRAnchors(int(buttons.size()), int(i));
        buttons[i]->left.absolute = float(left);
        buttons[i]->right.absolute = float(right);
    }
}

std::pair<int, int> SignInButtonController::GetLRAnchors(int buttonsCount, int buttonI) const {
    const int half = btnSize / 2;
    if (buttonsCount < 1 || buttonsCount > 4) {
        engine::Log::Error("[SignInButtonController][GetLRAnchors] wrong input");
        return {-half, half};
    }
    const int opposite = buttonsCount - 1 - buttonI;
    if (buttonI < 0 || opposite < 0 || buttonI == opposite)
        return {-half, half};
    if (buttonI < opposite) {
        const auto [left, right] = GetLRAnchors(buttonsCount, opposite);
        return {-right, -left};
    }
    const int firstFromMiddle = buttonsCount % 2 ? half + pravelButtonsMargin : pravelButtonsMargin / 2;
    const int left = firstFromMiddle + (buttonI - (buttonsCount + 1) / 2) * (btnSize + pravelButtonsMargin);
    return {left, left + btnSize};
}

void SignInButtonController::InitFonts(framework::IChangeableFont& font) {
    for (const Label& label :
         {signInAppleBtnLabel, signInFacebookBtnLabel, signInGoogleBtnLabel, signInAvenorFacebookBtnLabel,
          signInAvenorAppleBtnLabel, signInAvenorGoogleBtnLabel, signInAvenorEmailBtnLabel})
        font.Set(label);
}

} // namespace cloud
