#pragma once

#include "engine/scene/Object.h"
#include "framework/screens/IChangeableFont.h"
#include "widgets/Widget.h"

#include <utility>

namespace cloud {

/// The buttons of the outside identity providers on the login screens: those that may be used here stand in a row
/// around the middle. There is a group of them for each edition of the application; only one edition is ever shown.
class SignInButtonController : public engine::Component, public framework::ISettableFont {
public:
    using GameObject = engine::Ref<engine::Object>;
    using Label = engine::Ref<widgets::Label>;

    engine::Event<> OnApplePressed;
    engine::Event<> OnGooglePressed;
    engine::Event<> OnFacebookPressed;
    engine::Event<> OnEmailPressed;

    engine::Ref<widgets::Widget> rootWidget;
    GameObject PravelSignInGO, VeltraSignInGO, MiotraAllSignInGO, AvenorSignInGO;
    GameObject signInPravelAppleBtnGO, signInVeltraAppleBtnGO, signInMiotraAppleBtnGO, signInAvenorAppleBtnGO;
    GameObject signInPravelGoogleBtnGO, signInVeltraGoogleBtnGO, signInMiotraGoogleBtnGO, signInAvenorGoogleBtnGO;
    GameObject signInPravelFacebookBtnGO, signInVeltraFacebookBtnGO, signInMiotraFacebookBtnGO,
        signInAvenorFacebookBtnGO;
    GameObject signInAvenorEmailBtnGO;
    Label signInAppleBtnLabel, signInFacebookBtnLabel, signInGoogleBtnLabel;
    Label signInAvenorFacebookBtnLabel, signInAvenorAppleBtnLabel, signInAvenorGoogleBtnLabel,
        signInAvenorEmailBtnLabel;
    GameObject LoginWithLabelGo; ///< the caption above the buttons

    // In screen units. The first margin counts for every group.

    int32_t pravelButtonsMargin = 70;
    int32_t veltraButtonsMargin = 70;
    int32_t avenorButtonsMargin = 36;
    int32_t btnSize = 100;

    void InitSignInButtons();
    void SetLRAnchors(const std::vector<widgets::Widget*>& buttons);
    /// Where button `buttonI` of so many has its left and its right edge, from the middle.
    std::pair<int, int> GetLRAnchors(int buttonsCount, int buttonI) const;

    void OnGoogleClick() { OnGooglePressed.Raise(); }
    void OnAppleClick() { OnApplePressed.Raise(); }
    void OnFacebookClick() { OnFacebookPressed.Raise(); }
    void OnEmailClick() { OnEmailPressed.Raise(); }

    void InitFonts(framework::IChangeableFont& font) override;

private:
    BOOST_DESCRIBE_CLASS(SignInButtonController, (Component),
                         (OnApplePressed, OnGooglePressed, OnFacebookPressed, OnEmailPressed, rootWidget,
                          PravelSignInGO, VeltraSignInGO, MiotraAllSignInGO, AvenorSignInGO, signInPravelAppleBtnGO,
                          signInVeltraAppleBtnGO, signInMiotraAppleBtnGO, signInAvenorAppleBtnGO,
                          signInPravelGoogleBtnGO, signInVeltraGoogleBtnGO, signInMiotraGoogleBtnGO,
                          signInAvenorGoogleBtnGO, signInPravelFacebookBtnGO, signInVeltraFacebookBtnGO,
                          signInMiotraFacebookBtnGO, signInAvenorFacebookBtnGO, signInAvenorEmailBtnGO,
                          signInAppleBtnLabel, signInFacebookBtnLabel, signInGoogleBtnLabel,
                          signInAvenorFacebookBtnLabel, signInAvenorAppleBtnLabel, signInAvenorGoogleBtnLabel,
                          signInAvenorEmailBtnLabel, LoginWithLabelGo, pravelButtonsMargin, veltraButtonsMargin,
                          avenorButtonsMargin, btnSize, OnGoogleClick, OnAppleClick, OnFacebookClick, OnEmailClick),
                         (), ())
};

} // namespace cloud
