#pragma once

#include "engine/scene/Object.h"
#include "framework/screens/IChangeableFont.h"
#include "widgets/Widget.h"

#include <utility>

namespace cloud {

/// Shows a sign-in button for each available identity provider, in a centred row. The scene has a group of buttons for
/// each edition of the application, but only the Veltra group is shown.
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

    // Sizes in layout units. Despite its name, `pravelButtonsMargin` applies to the buttons of all editions. The other
    // two margins are unused.

    int32_t pravelButtonsMargin = 70;
    int32_t veltraButtonsMargin = 70;
    int32_t avenorButtonsMargin = 36;
    int32_t btnSize = 100;

    void InitSignInButtons();
    void SetLRAnchors(const std::vector<widgets::Widget*>& buttons);
    /// Returns the left and right edge of button `buttonI` in a row of `buttonsCount` buttons, relative to the centre.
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
