#include "ShellFixture.h"

#include "engine/core/Eventually.h"
#include "engine/host/Phone.h"
#include "signal/MathConfigs.h"
#include "ui/shell/developers/ConfigChangerMenu.h"
#include "ui/shell/developers/ContentReleaseSelectorHandler.h"
#include "ui/shell/developers/DebugScreenMsgUtil.h"

namespace ui::shell {

struct DeveloperMenus : ShellTest {
    template <class T>
    static T& Place(const std::string& name) {
        auto& world = engine::World::Get();
        return *world.Instantiate(world.Template(name), &Display().GetObject()).template Get<T>();
    }
};

TEST_F(DeveloperMenus, ConfigMenuIgnoresInvalidAndReadOnlyValues) {
    Start();
    auto& menu = Place<ConfigChangerMenu>("shell/ConfigChangerMenu");
    const signals::AvenorMathConfig before{.samplingFrequencyHz = 250, .usedSizeWelch = 7};
    std::optional<signals::AvenorMathConfig> after;
    menu.ShowStruct<signals::AvenorMathConfig>(before, [&](const auto& changed) { after = changed; }, {}, {0});

    auto type = [&](const std::string& field, const std::string& text) {
        for (auto* row : engine::World::Get().FindAll<ConfigMenuItemUI>())
            if (row->GetItemModel().name == field) {
                row->valueInput->Select();
                RunFrames(1);
                row->valueInput->SetValue(text);
                row->valueInput->Deselect();
                RunFrames(1);
                return row->valueInput->Value();
            }
        return std::string("no such row");
    };
    EXPECT_EQ(type("samplingFrequencyHz", "500"), "250");
    EXPECT_EQ(type("usedSizeWelch", "many"), "7");
    EXPECT_EQ(type("usedMinFreq", "1.5"), "1.5");
    EXPECT_EQ(type("useSpectrum", "true"), "true");
    menu.OnAcceptClick();

    ASSERT_TRUE(after);
    EXPECT_EQ(after->samplingFrequencyHz, 250);
    EXPECT_EQ(after->usedSizeWelch, 7);
    EXPECT_EQ(after->usedMinFreq, 1.5);
    EXPECT_TRUE(after->useSpectrum);
    RunFrames(1);
    EXPECT_TRUE(engine::World::Get().FindAll<ConfigMenuItemUI>().empty());
}

TEST_F(DeveloperMenus, AcceptsOnlyListedReleases) {
    Start();
    auto& selector = Place<ContentReleaseSelector>("shell/ContentReleaseSelector");
    selector.Show();
    ASSERT_TRUE(Eventually([&] { return selector.dialogGO->IsActive(); }, [] { RunFrames(1); }));
    for (const std::string wrong : {"../../secret", "..", "no-such-release", ""}) {
        selector.inputField->SetValue(wrong);
        selector.OnApplyClick();
        EXPECT_EQ(selector.inputField->Value(), "") << wrong;
    }
    EXPECT_FALSE(engine::Phone::Get().IsQuitting());
    cloud::PersistentDataManager::SetForcedContentRelease("../../secret");
    EXPECT_EQ(cloud::PersistentDataManager::ForcedContentRelease(), "");

    const std::string release = engine::Split(selector.releasesLabel->text, "`").at(1);
    selector.inputField->SetValue(release);
    selector.OnApplyClick();
    EXPECT_EQ(cloud::PersistentDataManager::ForcedContentRelease(), release);
    EXPECT_TRUE(engine::Phone::Get().IsQuitting());
}

TEST_F(DeveloperMenus, DebugTextKeepsLastFourMessages) {
    Start();
    AddScene("debug", R"(<scene uses="widgets ui::shell"><object name="view" active="false"><Label/>
        <DebugMsgView msgLabel="#view" useMsgBuffer="true"/></object></scene>)");
    auto& view = Place<DebugMsgView>("debug");
    for (const char* line : {"1", "2", "3", "4", "5", "6"})
        view.ShowLogMsg(line);
    EXPECT_EQ(view.msgLabel->text, "3\n4\n5\n6\n");
    EXPECT_TRUE(view.GetObject().IsActive());
}

} // namespace ui::shell
