#include "WidgetFixture.h"

#include "widgets/InputField.h"
#include "widgets/LineSizer.h"
#include "widgets/PopupList.h"
#include "widgets/ProgressBar.h"
#include "widgets/Table.h"

using namespace widgets;

class LabelTest : public WidgetTest {
protected:
    Label& Make(const std::string& text, int width, int height, const std::string& attributes = "") {
        Load("<object name=\"a\" size=\"" + std::to_string(width) + " " + std::to_string(height) +
             "\"><Label fontSize=\"20\" " + attributes + "/></object>");
        auto& label = Get<Label>("a");
        label.bitmapFont = std::make_shared<BitmapFont>(FixedFont());
        label.text = text;
        return label;
    }
};

TEST_F(LabelTest, OverflowMethodResizesTextOrRectangle) {
    auto& label = Make("aaa bbb ccc", 70, 20);
    EXPECT_EQ(label.FinalFontSize(), 12) << "the largest size at which the text fits into one line";
    EXPECT_EQ(label.fontSize, 20);

    label.overflowMethod = Overflow::ResizeHeight;
    EXPECT_EQ(label.ProcessedText(), "aaa bbb\nccc");
    EXPECT_EQ(label.Height(), 40);
    label.text = "aaa";
    EXPECT_EQ(label.LocalSize(), glm::vec2(70, 20)) << "reading the size updates it";

    label.overflowMethod = Overflow::ResizeFreely;
    label.text = "aaaa bbbb cccc";
    EXPECT_EQ(label.LocalSize(), glm::vec2(140, 20));
    label.overflowWidth = 95;
    EXPECT_EQ(label.PrintedSize(), glm::vec2(90, 40));
    EXPECT_EQ(label.LocalSize(), glm::vec2(90, 40));

    label.fontSize = 300;
    EXPECT_EQ(label.fontSize, 256);
}

TEST_F(LabelTest, SettingMaxLineCountResizesOnlyLabelsThatShrinkTheirText) {
    auto& label = Make("aaa bbb ccc", 70, 20);
    EXPECT_EQ(label.LocalSize(), glm::vec2(70, 20));
    label.maxLineCount = 1;
    EXPECT_EQ(label.LocalSize(), glm::vec2(110, 20));
    label.SetMultiLine(true);
    label.SetWidth(70);
    EXPECT_EQ(label.LocalSize(), glm::vec2(70, 20)) << "SetMultiLine() doesn't resize the label";
    label.overflowMethod = Overflow::ClampContent;
    label.maxLineCount = 2;
    EXPECT_EQ(label.LocalSize(), glm::vec2(70, 20)) << "only labels that shrink their text are resized";
    label.SetShrinkToFit(false);
    EXPECT_EQ(label.overflowMethod, Overflow::ClampContent);
    label.SetShrinkToFit(true);
    EXPECT_TRUE(label.ShrinkToFit());
}

TEST_F(LabelTest, ShadowsAndOutlinesAreDrawnBelowTheText) {
    auto& label = Make("ab", 100, 20);
    struct {
        Effect effect;
        size_t quads;
    } cases[] = {{Effect::None, 2}, {Effect::Shadow, 4}, {Effect::Outline, 10}, {Effect::Outline8, 18}};
    for (auto& each : cases) {
        label.effectStyle = each.effect;
        label.Refresh(0.5f);
        auto& geometry = label.GetGeometry();
        ASSERT_EQ(geometry.vertices.size(), each.quads * 4);
        EXPECT_EQ(geometry.colors.back(), engine::Color(1, 1, 1, 0.5f)) << "the text is drawn on top";
        if (each.effect != Effect::None) {
            EXPECT_EQ(geometry.colors[0], engine::Color(0, 0, 0, 0.25f)) << "the shadow is as transparent as its text";
        }
    }
    EXPECT_FALSE(label.Refresh(0.5f)) << "nothing changed";
    label.text = "abc";
    EXPECT_TRUE(label.Refresh(0.5f));
}

TEST_F(LabelTest, FindsLinksAndWordsAtAPosition) {
    auto& label =
        Make("[url=https://a.org/]one two[/url] three, four", 300, 20, "pivot=\"TopLeft\" alignment=\"Left\"");
    auto urlAt = [&](float character) { return label.GetUrlAtPosition(glm::vec2(character * 10 + 5, -10)); };
    EXPECT_EQ(urlAt(0), "https://a.org/");
    EXPECT_EQ(urlAt(6), "https://a.org/");
    EXPECT_EQ(urlAt(8), "") << "after the link";
    EXPECT_EQ(label.GetUrlAtPosition(glm::vec2(5, -60)), "") << "outside the text";
    EXPECT_EQ(label.GetWordAtPosition(glm::vec2(105, -10)), "three");
    EXPECT_EQ(label.GetCharacterIndex(glm::vec2(1000, -10)), int(label.text.size()));
}

TEST_F(LabelTest, LabelsWithTextKeysFollowTheLanguage) {
    TextLookup::Use([](auto& key) { return key + " in English"; });
    Load(R"(<object name="title" size="300 20"><Label textKey="a"/></object>
            <object name="own" size="300 20"><Label textKey="a" text="own"/></object>
            <object name="later" size="300 20"><Label textKey="a"/></object>
            <object name="composed" size="300 20"><Label textKey="a"/></object>
            <object name="field" size="300 20"><Label/><InputField defaultTextKey="b"/></object>
            <object name="list" size="300 20"><Label/><PopupList isLocalized="true" items="c, d" value="c"/></object>)");
    Get<Label>("later").text = "written";
    auto& composed = Get<Label>("composed");
    composed.SetText([] { return "1 " + TextLookup::TextOf("e"); });
    auto shown = [&] {
        std::vector<std::string> texts;
        for (auto* path : {"title", "own", "later", "field", "list", "composed"})
            texts.push_back(Get<Label>(path).PrintedText());
        return texts;
    };
    EXPECT_EQ(shown(), (std::vector<std::string>{"a in English", "own", "written", "b in English", "c in English",
                                                 "1 e in English"}));

    TextLookup::Use([](auto& key) { return key + " по-русски"; });
    Get<PopupList>("list").SetValue("d");
    Frame();
    EXPECT_EQ(shown(), (std::vector<std::string>{"a по-русски", "own", "written", "b по-русски", "d по-русски",
                                                 "1 e по-русски"}));

    auto& field = Get<InputField>("field");
    field.SetValue("typed");
    field.SetValue("");
    EXPECT_EQ(Get<Label>("field").PrintedText(), "b по-русски");
    TextLookup::Use(nullptr);
}

TEST_F(LabelTest, TableGrowsWhenTheLanguageMakesTextsLonger) {
    TextLookup::Use([](auto&) { return "short"; });
    Load(R"(<object name="rows"><Table/>
              <object name="text" size="100 20"><Label textKey="a" overflowMethod="ResizeHeight"/></object>
              <object name="below" size="100 20"><Widget/></object></object>)");
    Frame();
    const float before = Get<Table>("rows").Height();
    TextLookup::Use([](auto&) { return "much longer than it was before"; });
    Frame();
    EXPECT_GT(Get<Table>("rows").Height(), before + 20);
    TextLookup::Use(nullptr);
}

TEST_F(LabelTest, LabelShowsTheValueOfAProgressBar) {
    auto& label = Make("", 300, 20);
    auto& bar = At("a").Add<ProgressBar>();
    bar.onChange.Add({&label, &Label::SetCurrentPercent});
    bar.SetValue(0.125f);
    EXPECT_EQ(label.text, "12%");
    bar.SetValue(0.5f);
    EXPECT_EQ(label.text, "50%");
    bar.SetValueSilently(0.7f);
    EXPECT_EQ(label.text, "50%");

    auto& sizer = At("a").Add<LineSizer>();
    sizer.text = &label;
    sizer.line = &At("a").AddChild("line").Add<Widget>();
    sizer.line->left.Set(&At("a"), 0, 0);
    label.text = std::string(12, 'a');
    Frame();
    EXPECT_EQ(sizer.line->left.absolute, 165);
}
