#include "ShellFixture.h"

#include "ui/shell/LoginScreen.h"
#include "ui/shell/RegistrationScreen.h"
#include "ui/shell/WelcomeSreenSwipe.h"

namespace ui::shell {

template <class T>
static T& Find() {
    return *engine::World::Get().Find<T>(true);
}

TEST(Swipe, LeadsWhereItPointsUnlessItIsTooShort) {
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

TEST_F(ShellTest, AFormKeepsOnlyTheAddressAndALinkAloneStandsInTheMiddle) {
    Start();
    auto& form = *Find<RegistrationScreen>().userInput;
    form.SetupUI("Go", "left", "right");
    form.SetFieldsValues("Ann", "ann@example.org", "secret");
    form.OnAcceptClick();
    form.SetupUI("Go", "left");
    EXPECT_EQ(form.NameValue() + form.PasswordValue(), "");
    EXPECT_EQ(form.EmailValue(), "ann@example.org");

    const auto* left = form.GetObject().FindChild("links/left")->Get<widgets::Label>();
    EXPECT_EQ(left->left.absolute, -left->right.absolute);
    EXPECT_FALSE(form.GetObject().FindChild("links/right")->IsActive());
    form.SetupUI("Go", "left", "right");
    EXPECT_EQ(left->right.absolute, -10);
    EXPECT_TRUE(form.GetObject().FindChild("links/right")->IsActive());
}

} // namespace ui::shell
