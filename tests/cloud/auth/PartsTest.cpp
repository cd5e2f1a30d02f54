#include "cloud/auth/BackendUserUtils.h"
#include "cloud/auth/FacebookAuth.h"
#include "cloud/auth/NonceGenerator.h"
#include "cloud/login/RegionRestrictionsController.h"
#include "cloud/login/SignInButtonController.h"
#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "engine/scene/World.h"
#include "framework/texts/SLocalizationManager.h"

#include <gtest/gtest.h>

using namespace cloud;
using records::AuthType;

namespace {

TEST(NonceGenerator, GeneratesAllowedCharactersAndSha256Nonces) {
    const std::string text = NonceGenerator::GenerateRandomString(10'000);
    EXPECT_EQ(text.size(), 10'000u);
    EXPECT_EQ(text.find_first_not_of("0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._"),
              std::string::npos);
    EXPECT_THROW(NonceGenerator::GenerateRandomString(0), std::invalid_argument);
    EXPECT_EQ(NonceGenerator::GenerateSHA256NonceFromRawNonce("abc"),
              "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

TEST(BackendUserUtils, UsesProfileFromTheProviderOfTheSignIn) {
    const backend::Account user{"7",
                                "google",
                                "Service",
                                "s@example.org",
                                true,
                                "",
                                {{"google", "", "g@example.org", ""}, {"other", "Other", "", ""}}};
    EXPECT_EQ(BackendUserUtils::GetCurentUserDataFromProvider(user, AuthType::GOOGLE)->email, "g@example.org");
    EXPECT_FALSE(BackendUserUtils::CheckProviderExists(user, AuthType::EMAIL));
    EXPECT_FALSE(BackendUserUtils::CheckProviderExists(user, AuthType::LOCAL));
    EXPECT_FALSE(BackendUserUtils::CheckProviderExists({}, AuthType::GOOGLE));
    EXPECT_EQ(BackendUserUtils::GetProviderIds(user), std::vector<std::string>{"google"});
    EXPECT_EQ(BackendUserUtils::GetUserFromBackendUser(user).name, "Service")
        << "no sign-in type is saved, so the account's own name is used";
    EXPECT_EQ(BackendUserUtils::GetUserFromBackendUser({}), records::User());
}

TEST(SignInButtons, AreCentredInARow) {
    engine::LogCapture log;
    const SignInButtonController buttons;
    const std::vector<std::vector<std::pair<int, int>>> rows = {
        {{-50, 50}},
        {{-135, -35}, {35, 135}},
        {{-220, -120}, {-50, 50}, {120, 220}},
        {{-305, -205}, {-135, -35}, {35, 135}, {205, 305}},
    };
    for (int count = 1; count <= 4; ++count)
        for (int i = 0; i < count; ++i)
            EXPECT_EQ(buttons.GetLRAnchors(count, i), rows[count - 1][i]) << count << " " << i;
    EXPECT_EQ(buttons.GetLRAnchors(2, 2), std::pair(-50, 50));
    EXPECT_EQ(log.Count(engine::LogLevel::Error), 0u);
    EXPECT_EQ(buttons.GetLRAnchors(5, 0), std::pair(-50, 50));
    EXPECT_TRUE(log.Contains("[SignInButtonController][GetLRAnchors] wrong input"));
}

TEST(RegionRestrictions, AreUpdatedForTheLanguageWhenTheApplicationResumes) {
    auto& world = engine::World::Get();
    auto& object = world.PersistentScene().Add("login");
    auto& region = object.Add<RegionRestrictionsController>();
    region.facebookRuleEnabled = true;
    auto& buttons = object.Add<SignInButtonController>();
    const auto addButton = [&](auto& field) {
        auto& button = object.AddChild("button");
        button.Add<widgets::Widget>();
        field = &button;
    };
    addButton(buttons.signInVeltraGoogleBtnGO);
    addButton(buttons.signInVeltraFacebookBtnGO);
    auto& texts = framework::SLocalizationManager::Instance();
    auto& pause = framework::ApplicationSignals::Instance().AppPause;

    engine::Phone::Get().SetSystemLanguage("Russian");
    texts.Init();
    region.UpdateRestrictions();
    EXPECT_TRUE(FacebookAuth::IsFacebookAuthEnable) << "UpdateRestrictions() must do nothing before Init()";
    region.Init();
    EXPECT_FALSE(FacebookAuth::IsFacebookAuthEnable);
    buttons.InitSignInButtons();
    EXPECT_FALSE(buttons.signInVeltraFacebookBtnGO->IsActive());
    EXPECT_EQ(buttons.signInVeltraGoogleBtnGO->Get<widgets::Widget>()->left.absolute, -50);

    engine::Phone::Get().SetSystemLanguage("English");
    texts.Init();
    pause.Raise(framework::AppStatus::PAUSED);
    EXPECT_FALSE(FacebookAuth::IsFacebookAuthEnable);
    pause.Raise(framework::AppStatus::RUNNING);
    EXPECT_TRUE(FacebookAuth::IsFacebookAuthEnable);
    buttons.InitSignInButtons();
    EXPECT_TRUE(buttons.signInVeltraFacebookBtnGO->IsActive());
    EXPECT_EQ(buttons.signInVeltraFacebookBtnGO->Get<widgets::Widget>()->left.absolute, 35);
    world.UnloadAll();
}

} // namespace
