#include "ShellFixture.h"

#include "cloud/auth/AuthManager.h"
#include "engine/host/Phone.h"
#include "framework/texts/SLocalizationManager.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/sign_in/LoginScreen.h"
#include "ui/shell/sign_in/RegistrationScreen.h"
#include "ui/shell/texts/TextPage.h"
#include "ui/shell/welcome/WelcomeSreenSwipe.h"
#include "widgets/UiRoot.h"

#include <set>

namespace ui::shell {

template <class T>
static T& Find() {
    return *engine::World::Get().Find<T>(true);
}

TEST(Swipe, ReturnsDirectionUnlessTooShort) {
    const WelcomeSreenSwipe swipe;
    const auto at = [&](float length, float degrees) {
        const float angle = glm::radians(degrees);
        return swipe.DirectionOf(length * glm::vec2(std::sin(angle), std::cos(angle)));
    };
    EXPECT_EQ(swipe.DirectionOf({0, 100}), std::nullopt);
    EXPECT_EQ(at(101, 0), Dir4::Up);
    EXPECT_EQ(at(300, 44), Dir4::Up);
    EXPECT_EQ(at(300, -44), Dir4::Up);
    EXPECT_EQ(at(300, 46), Dir4::Right);
    EXPECT_EQ(at(300, 180), Dir4::Down);
    EXPECT_EQ(at(300, -46), Dir4::Left);
}

TEST_F(ShellTest, FormResetKeepsEmailAndCentresSingleLink) {
    Start();
    auto& form = *Find<RegistrationScreen>().userInput;
    form.SetupUI("btn_start", "btn_yes", "btn_no");
    form.SetFieldsValues("Ann", "ann@example.org", "secret");
    form.OnAcceptClick();
    form.SetupUI("btn_start", "btn_yes");
    EXPECT_EQ(form.NameValue() + form.PasswordValue(), "");
    EXPECT_EQ(form.EmailValue(), "ann@example.org");

    const auto* left = form.GetObject().FindChild("links/left")->Get<widgets::Label>();
    EXPECT_EQ(left->left.absolute, -left->right.absolute);
    EXPECT_EQ(left->alignment, widgets::Alignment::Center);
    EXPECT_FALSE(form.GetObject().FindChild("links/right")->IsActive());
    form.SetupUI("btn_start", "btn_yes", "btn_no");
    EXPECT_EQ(left->right.absolute, -10);
    EXPECT_TRUE(form.GetObject().FindChild("links/right")->IsActive());
}

TEST_F(ShellTest, RegistrationStartsWithEmptyEmail) {
    StartAtSignIn();
    auto& login = Find<LoginScreen>();
    login.userInput->SetFieldsValues("", "first@home", "");
    login.OnRegistrationPressed();
    RunFrames(30);
    auto& registration = Find<RegistrationScreen>();
    EXPECT_EQ(registration.userInput->EmailValue(), "");
    registration.OnLoginPressed();
    RunFrames(30);
    EXPECT_EQ(login.userInput->EmailValue(), "first@home") << "the sign-in form must keep the address";
}

TEST_F(ShellTest, NewSignInAttemptHidesOldError) {
    StartAtSignIn();
    auto& screen = Find<LoginScreen>();
    EXPECT_FALSE(screen.GetObject().FindChild("card/form/name")->IsActive()) << "the name isn't needed to sign in";
    screen.OnEmailSignInPressed();
    RunFrames(30);
    const auto* message = engine::World::Get().FindObject("ui/ToastDialog/edge/slide/message");
    const auto& text = message->GetInSubtree<widgets::Label>()->text;
    const std::string missing = text;
    // Returns true while the message of the first attempt is visible. Compares the text too, because the second attempt
    // may show a different message.
    const auto isSaid = [&] { return message->IsActive() && text == missing; };
    EXPECT_TRUE(isSaid());
    screen.userInput->SetFieldsValues("", "ann@example.org", "secret");
    screen.OnEmailSignInPressed();
    for (int i = 0; i < 30 && isSaid(); ++i)
        RunFrames(1);
    EXPECT_FALSE(isSaid());
}

TEST_F(ShellTest, FormsCanBeSubmittedAgainAfterAFailure) {
    StartAtSignIn();
    const auto submitInVain = [](UserInputController& form, const std::function<void()>& submit) {
        const auto& button = *form.GetObject().FindChild("accept")->Get<widgets::Button>();
        form.SetFieldsValues("Ann", "ann@example.org", "a password");
        submit();
        EXPECT_FALSE(button.IsActiveAndEnabled()) << "the form must wait for the reply";
        cloud::AuthManager::Instance()->OnAuthFail.Raise();
        EXPECT_TRUE(button.IsActiveAndEnabled());
    };
    auto& login = Find<LoginScreen>();
    submitInVain(*login.userInput, [&] { login.OnEmailSignInPressed(); });
    login.OnRegistrationPressed();
    RunFrames(30);
    auto& registration = Find<RegistrationScreen>();
    submitInVain(*registration.userInput, [&] { registration.OnRegistrationPressed(); });
}

/// Opening the registration screen cancels a pending sign-in, whose result would otherwise close that screen.
TEST_F(ShellTest, OpeningRegistrationCancelsSignIn) {
    StartAtSignIn();
    auto& screen = Find<LoginScreen>();
    screen.userInput->SetFieldsValues("", "ann@example.org", "secret");
    screen.OnEmailSignInPressed();
    int failures = 0;
    const engine::Callback<> count([&] { ++failures; });
    auto& accounts = *cloud::AuthManager::Instance();
    accounts.OnAuthFail.Add(count);
    screen.OnRegistrationPressed();
    EXPECT_EQ(failures, 1);
    accounts.OnAuthFail.Remove(count);
}

TEST_F(ShellTest, SignInButtonsDependOnLanguage) {
    StartAtSignIn();
    auto& phone = engine::Phone::Get();
    const auto returnIn = [&](const std::string& language) {
        phone.onPausedChanged.Raise(true);
        phone.SetSystemLanguage(language);
        framework::SLocalizationManager::Instance().Init();
        phone.onPausedChanged.Raise(false);
        return Find<LoginScreen>().signInButtons->signInVeltraFacebookBtnGO->IsActive();
    };
    EXPECT_FALSE(returnIn("Russian"));
    EXPECT_TRUE(returnIn("English"));
}

TEST_F(ShellTest, LinksOpenTextPages) {
    StartAtSignIn();
    auto& rules = *Find<LoginScreen>().GetObject().FindChild("politics")->Get<widgets::Label>();
    const auto corners = rules.WorldCorners();
    std::set<std::string> links;
    for (float x = 0; x < 1; x += 0.05f)
        for (float y = 0.1f; y < 1; y += 0.2f) {
            const glm::vec3 place = corners[0] + (corners[3] - corners[0]) * x + (corners[1] - corners[0]) * y;
            const std::string link = rules.GetUrlAtPosition(place);
            if (link.empty() || !links.insert(link).second)
                continue;
            const auto* display = rules.GetObject().GetInSelfOrParents<widgets::UiRoot>();
            const glm::vec2 pixel = display->WorldToViewport(place) * glm::vec2(engine::Phone::Get().ScreenSize());
            widgets::InputRouter::Get().Touch(0, engine::TouchPhase::Began, pixel);
            widgets::InputRouter::Get().Touch(0, engine::TouchPhase::Ended, pixel);
            RunFrames(1);
            auto* page = engine::World::Get().Find<TextPage>();
            ASSERT_NE(page, nullptr) << link;
            EXPECT_EQ(page->GetObject().Name(), link);
            EXPECT_TRUE(widgets::InputRouter::Get().PressKey(widgets::Key::Back));
            RunFrames(1);
            EXPECT_EQ(engine::World::Get().Find<TextPage>(), nullptr);
        }
    EXPECT_EQ(links.size(), 2u);
}

} // namespace ui::shell
