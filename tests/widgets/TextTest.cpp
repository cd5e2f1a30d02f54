#include "FixedFont.h"

#include "engine/core/Text.h"
#include "widgets/text/OutlineFont.h"
#include "widgets/text/TextCodes.h"

#include <gtest/gtest.h>

using namespace widgets;
using engine::Color;

static std::string Strip(const std::string& text) {
    return engine::FromUtf16(TextPrinter::StripSymbols(engine::ToUtf16(text)));
}

TEST(TextTest, OnlyValidTagsAreRemoved) {
    struct {
        std::string text, stripped;
    } cases[] = {
        {"[b]x[/b] [sB]y[/SB] [SUP]z[/sup]", "x y z"},
        {"[ff7010]x[-] [FF701080]y[-] [80]z", "x y z"},
        {"[gg7010]x [8g] [Sub] [x] [", "[gg7010]x [8g] [Sub] [x] ["},
        {"see [url=https://a.b]here[/url]", "see here"},
        {"cut [url=https://never.closed and more", "cut "},
        {"[i][u][s][c]Ж[/c][/s][/u][/i]", "Ж"},
    };
    for (auto& each : cases)
        EXPECT_EQ(Strip(each.text), each.stripped);
}

TEST(TextTest, ColourTagsSetTheColoursOfLetters) {
    TextPrinter printer = FixedPrinter();
    printer.tint = Color(0.5f, 0.5f, 0.5f, 1);
    Geometry out;
    printer.Print(u"a[ff0000]b[-][-]c[80]d[c][00ff00]e", out);
    auto colorOf = [&](int character) { return out.colors[size_t(character) * 4]; };
    ASSERT_EQ(out.colors.size(), 20u);
    EXPECT_EQ(colorOf(0), Color(0.5f, 0.5f, 0.5f, 1));
    EXPECT_NEAR(colorOf(1).r, 0.5f, 1e-5f);
    EXPECT_EQ(colorOf(1).g, 0);
    EXPECT_EQ(colorOf(2), colorOf(0)) << "an additional [-] has no effect";
    EXPECT_FLOAT_EQ(colorOf(3).a, 128 / 255.f);
    EXPECT_NEAR(colorOf(4).g, 1, 1e-5f) << "[c] ignores the colour of the tint";
    EXPECT_EQ(EncodeColor("x", Color(1, 0, 0, 1)), "[c][FF0000]x[-][/c]");
    EXPECT_EQ(EncodeColor32(Color(0, 0.5f, 1, 0.25f)), "0080FF40");
}

TEST(TextTest, UrlsBecomeLinksOnlyOnce) {
    struct {
        std::string text, linked;
    } cases[] = {
        {"see https://a.org/x/y now", "see [url=https://a.org/x/y][u]a.org[/u][/url] now"},
        {"https://a.org", "https://a.org"},
        {"http://a.org/\nb c", "[url=http://a.org/][u]a.org[/u][/url]\nb c"},
        {"https://a.org\nb c", "[url=https://a.org][u]a.org[/u][/url]\nb c"},
        {"[url=https://a.org/x]a[/url] https://b.org/ !",
         "[url=https://a.org/x]a[/url] [url=https://b.org/][u]b.org[/u][/url] !"},
    };
    for (auto& each : cases) {
        std::string text = each.text;
        ReplaceLinks(text);
        EXPECT_EQ(text, each.linked);
        ReplaceLinks(text);
        EXPECT_EQ(text, each.linked) << "a second call changes nothing";
    }
    std::string text = "Правила и правила";
    size_t index = 0;
    EXPECT_TRUE(InsertHyperlink(text, index, "правила", "https://a.org"));
    EXPECT_EQ(text, "[url=https://a.org][u]Правила[/u][/url] и правила");
}

TEST(TextTest, WrapsAndTruncatesText) {
    struct {
        const char16_t* text;
        int width, height, maxLines;
        bool ellipsis;
        const char16_t* wrapped;
        bool fits;
    } cases[] = {
        {u"aaa bbb", 50, 100, 0, false, u"aaa\nbbb", true},
        {u"aaa  bbb", 50, 100, 0, false, u"aaa\nbbb", true},
        {u"aaaaaaa b", 50, 100, 0, false, u"aaaaa\naa b", false},
        {u"a\nb\nc", 50, 100, 2, false, u"a\nb", true},
        {u"a\nb\nc", 50, 40, 0, false, u"a\nb", false},
        {u"aa bb", 50, 0, 0, false, u"", false},
        {u"aa[b]bb[/b] cc", 50, 100, 0, false, u"aa[b]bb[/b]\ncc", true},
        {u"aaaa [b]bb[/b]. cc", 75, 100, 0, false, u"aaaa\n[b]bb[/b]. cc", true},
        {u"aaaa bb[sub]2222222", 75, 100, 0, false, u"aaaa\nbb[sub]222222\n2", false},
        {u"hello wonderful", 100, 100, 1, true, u"hello ...", true},
        {u"hello [b]you[/b]!", 140, 100, 1, true, u"hello [b]you[/b]!", true},
        {u"wonderful[b]ly[/b]", 80, 100, 1, true, u"wond...", true},
        {u"字文字文", 25, 100, 0, false, u"字文\n字文", true},
        {u"字文。", 25, 100, 0, false, u"字\n文。", true},
        {u"字。字", 15, 100, 0, false, u"字\n。\n字", true},
        {u"", 50, 100, 0, false, u" ", true},
    };
    for (auto& each : cases) {
        TextPrinter printer = FixedPrinter(each.width, each.height);
        printer.maxLines = each.maxLines;
        std::u16string wrapped;
        bool fits = printer.WrapText(each.text, wrapped, false, false, each.ellipsis);
        EXPECT_EQ(engine::FromUtf16(wrapped), engine::FromUtf16(each.wrapped));
        EXPECT_EQ(fits, each.fits) << engine::FromUtf16(each.text);
    }
}

TEST(TextTest, ParagraphTagStartsALineWithItsOwnSpacing) {
    TextPrinter printer = FixedPrinter(50, 1000);
    printer.useCustomSpacing = true;
    printer.customSpacingKey = u"[p]";
    printer.customSpacingY = 30;
    std::u16string wrapped;
    EXPECT_TRUE(printer.WrapText(u"aaaa[p]bbb", wrapped));
    EXPECT_EQ(wrapped, u"aaaa[p]bbb") << "two words, not one that is too long for its line";
    EXPECT_EQ(printer.CalculatePrintedSize(wrapped), glm::vec2(40, 50));
    EXPECT_EQ(printer.CalculatePrintedSize(u"a\nb"), glm::vec2(10, 40));
    EXPECT_EQ(printer.CalculatePrintedSize(u"a[p]"), glm::vec2(40, 20))
        << "at the end of a text, the key is ordinary text";

    Geometry out;
    printer.Print(u"a[p]b", out);
    EXPECT_EQ(out.vertices[4] - out.vertices[0], glm::vec2(0, -30));
    std::vector<glm::vec2> places;
    std::vector<int> indices;
    printer.PrintExactCharacterPositions(u"a[p]b", places, indices);
    EXPECT_EQ(indices, (std::vector{0, 4}));
    EXPECT_EQ(TextPrinter::GetExactCharacterIndex(places, indices, {5, -40}), 4);
    EXPECT_EQ(TextPrinter::GetExactCharacterIndex(places, indices, {5, -25}), 0)
        << "there is no character between the lines";
    printer.customSpacingY = 0;
    EXPECT_EQ(printer.CalculatePrintedSize(u"a[p]b"), glm::vec2(50, 20));
}

TEST(TextTest, BoldAndUnderlinedLettersAreDrawnWithAdditionalQuads) {
    struct {
        const char16_t* text;
        size_t vertices;
    } cases[] = {{u"a", 4},         {u" ", 0},       {u"[b]a", 16},         {u"[sb]a", 8},
                 {u"[sb][b]a", 16}, {u"[u]a b", 24}, {u"[b]a[/b][i]b", 20}, {u"[s]a", 8}};
    for (auto& each : cases) {
        Geometry out;
        FixedPrinter().Print(each.text, out);
        EXPECT_EQ(out.vertices.size(), each.vertices) << engine::FromUtf16(each.text);
        EXPECT_EQ(out.uvs.size(), each.vertices);
        EXPECT_EQ(out.colors.size(), each.vertices);
    }
    TextPrinter printer = FixedPrinter();
    printer.useCustomUnderLineHeight = true;
    printer.customUnderLineHeightRatio = 0.5f;
    Geometry out;
    printer.Print(u"[u]a", out);
    EXPECT_EQ(out.vertices[4], glm::vec2(0, -14)) << "half as high, with the same centre";
    EXPECT_EQ(out.vertices[6], glm::vec2(10, -6));
}

TEST(TextTest, EmojiIsDrawnAsOneCharacter) {
    Geometry out;
    FixedPrinter().Print(u"😀a", out); // UTF-16 stores an emoji as two units
    EXPECT_EQ(out.vertices.size(), 8u);
    EXPECT_EQ(FixedPrinter().CalculatePrintedSize(u"😀a").x, 20);
}

TEST(TextTest, LinesAreAligned) {
    auto leftOf = [](Alignment alignment, int width, const char16_t* text, size_t character) {
        TextPrinter printer = FixedPrinter(width, 100);
        printer.alignment = alignment;
        Geometry out;
        printer.Print(text, out);
        return out.vertices[character * 4].x - 1;
    };
    EXPECT_EQ(leftOf(Alignment::Left, 100, u"ab", 0), 0);
    EXPECT_EQ(leftOf(Alignment::Right, 100, u"ab", 0), 80);
    EXPECT_EQ(leftOf(Alignment::Center, 100, u"ab", 0), 40);
    EXPECT_EQ(leftOf(Alignment::Justified, 100, u"abcdef", 5), 50) << "the line is too short to be stretched";
    EXPECT_EQ(leftOf(Alignment::Justified, 100, u"abcdefgh", 7), 90);
}

/// Compares touch positions, the caret and the width of a text with the drawn letters.
TEST(TextTest, TouchesAndCaretMatchTheDrawnLetters) {
    BitmapFont font = FixedFont();
    font.glyphs['a'].kerning['a'] = 1;
    font.symbols.push_back({u":)", 0, 0, 16, 16, 17, {}, {}});
    const std::u16string letters(20, u'a');
    for (const std::u16string& before :
         {u"[sub]" + letters + u"[/sub]", u":):)" + letters, u"b\n[sup]" + letters, letters + u"[u] [/u]"})
        for (Alignment alignment : {Alignment::Left, Alignment::Center, Alignment::Right, Alignment::Justified}) {
            TextPrinter printer = FixedPrinter(350, 100);
            printer.bitmapFont = &font;
            printer.symbolStyle = SymbolStyle::Normal;
            printer.alignment = alignment;
            printer.spacingX = 0.3f;
            printer.Update();
            const std::u16string text = before + u"x";
            const int last = int(text.size()) - 1;
            Geometry out;
            printer.Print(text, out);
            const float left = out.vertices.end()[-4].x, right = out.vertices.back().x;
            std::vector<glm::vec2> places, caret;
            std::vector<int> indices;
            printer.PrintExactCharacterPositions(text, places, indices);
            ASSERT_EQ(indices.back(), last);
            EXPECT_LE(places.end()[-2].x, left);
            EXPECT_GE(places.back().x, right);
            printer.PrintCaretAndSelection(text, last, last, &caret, nullptr);
            EXPECT_EQ(caret[0].x + 1, places.end()[-2].x);
            if (alignment == Alignment::Left) {
                EXPECT_EQ(printer.CalculatePrintedSize(text).x, std::ceil(places.back().x));
            }
        }
}

TEST(TextTest, CaretAndSelectionFollowTheLines) {
    TextPrinter printer = FixedPrinter(100, 100);
    std::vector<glm::vec2> caret, marked;
    printer.PrintCaretAndSelection(u"ab\ncd", 1, 4, &caret, &marked);
    ASSERT_EQ(caret.size(), 4u);
    EXPECT_EQ(caret[0], glm::vec2(9, -40));
    ASSERT_EQ(marked.size(), 8u);
    EXPECT_EQ(marked[0], glm::vec2(10, -20));
    EXPECT_EQ(marked[2], glm::vec2(20, 0));
    EXPECT_EQ(marked[6], glm::vec2(10, -20));
    EXPECT_EQ(FixedPrinter(25).GetEndOfLineThatFits(u"abcdef"), u"ef");
    EXPECT_EQ(FixedPrinter(100).CalculateOffsetToFit(u"abcdef"), 0);
}

/// Tests characters that are missing from the application's own fonts, and are therefore drawn with system fonts.
class ForeignText : public testing::Test {
protected:
    ForeignText() {
        printer.dynamicFont = &font;
        printer.fontSize = 32;
        printer.Update();
    }
    float WidthOf(std::u16string_view text) { return printer.CalculatePrintedSize(text).x; }

    OutlineFont font{{"/usr/share/fonts/truetype/roboto/unhinted/RobotoTTF/Roboto-Regular.ttf"}};
    TextPrinter printer;
};

TEST_F(ForeignText, RightToLeftTextIsReordered) {
    struct {
        std::u16string text;
        std::vector<int> order; ///< indices of the characters, from left to right
    } cases[] = {
        {u"ab\u05D0\u05D1", {0, 1, 3, 2}},
        {u"\u05D0\u05D1 12", {3, 4, 2, 1, 0}},
        {u"\u0628\u0627 \u062F", {3, 2, 1, 0}},
    };
    for (auto& each : cases) {
        std::vector<glm::vec2> boxes;
        std::vector<int> indices;
        printer.PrintExactCharacterPositions(each.text, boxes, indices);
        ASSERT_EQ(indices.size(), each.order.size());
        std::ranges::sort(indices, {}, [&](int index) { return boxes[size_t(index) * 2].x; });
        EXPECT_EQ(indices, each.order);
    }
}

TEST_F(ForeignText, ShapesArabicLettersAndReplacesMissingCharacters) {
    EXPECT_LT(WidthOf(u"\u0639\u0639\u0639"), 2.8f * WidthOf(u"\u0639")) << "joined letters are narrower";
    EXPECT_EQ(WidthOf(u"\u05D1\u05BC"), WidthOf(u"\u05D1")) << "the combining dot adds no width";
    EXPECT_GT(WidthOf(u"\U0010FFFD"), 5) << "no font has this character, so a replacement is shown";
    EXPECT_EQ(WidthOf(u"a\u200D\uFE0F"), WidthOf(u"a")) << "invisible characters have no width";
    EXPECT_NO_THROW(font.Find(0x2E3B, 256, FontStyle::Normal)) << "this dash is too wide for the texture";
}

TEST_F(ForeignText, GrowingGlyphTextureInvalidatesOldTextureCoordinates) {
    const unsigned before = font.TextureVersion();
    const int height = font.GetTexture()->Height();
    for (char32_t letter = 'A'; font.GetTexture()->Height() == height; ++letter)
        font.Find(letter, 100, FontStyle::Normal);
    EXPECT_NE(font.TextureVersion(), before) << "otherwise labels would show parts of other letters";
}
