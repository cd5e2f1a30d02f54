#include "WidgetFixture.h"

#include "engine/display/Display.h"
#include "widgets/Image.h"

using namespace widgets;
using engine::Picture;

/// Tests widgets with semi-transparent red pictures from files, atlases and bitmap fonts.
class PictureSourcesTest : public WidgetTest {
protected:
    void SetUp() override {
        WidgetTest::SetUp();
        auto picture = [](int red) {
            auto png = Picture(32, 16, Picture::Pixel(red, 0, 0, 128)).EncodePng();
            return std::string(reinterpret_cast<const char*>(png.data()), png.size());
        };
        files->texts["pictures/half.png"] = picture(255);
        files->texts["multiplied.xml"] = R"(<material look="Transparent" premultipliedAlpha="true"/>)";
        files->texts["pictures/multiplied.png"] = files->texts["fonts/half.png"] = picture(128);
        files->texts["sprites/day.xml"] = R"(
            <atlas picture="pictures/multiplied.png" premultipliedAlpha="true" pixelSize="2">
              <sprite name="sun" x="0" y="0" width="16" height="16"/><sprite name="bird" x="16" y="0" width="16" height="8" border="2"/>
            </atlas>)";
        files->texts["sprites/night.xml"] = R"(
            <atlas picture="pictures/half.png"><sprite name="moon" width="16" height="16"/><sprite name="bird" width="9" height="9"/></atlas>)";
        files->texts["fonts/blocks.fnt"] = R"(
            <font premultipliedAlpha="true"><info size="16"/><pages><page id="0" file="half.png"/></pages>
              <chars><char id="65" x="0" y="0" width="16" height="16" xadvance="16" chnl="15"/></chars>
              <kernings><kerning first="65" second="65" amount="-3"/></kernings>
              <symbols><symbol text=":D" x="16" y="0" width="16" height="16" xadvance="20"/></symbols>
            </font>)";
    }
};

TEST_F(PictureSourcesTest, HalfTransparentColoursBlendCorrectly) {
    engine::Display display({750, 1334}, "test");
    Load(R"(<object size="750 1334"><Image sprite="plain" color="#808080"/></object>
            <object position="-200 0" size="60 60"><Image texture="pictures/half.png"/></object>
            <object position="-100 0" size="60 60"><Image sprite="day/sun"/></object>
            <object size="60 60"><Image texture="pictures/multiplied.png" material="multiplied.xml"/></object>
            <object position="100 0" size="16 16"><Label text="A" bitmapFont="blocks"/></object>
            <object position="200 0" size="60 60"><Image texture="pictures/half.png" material="additive"/></object>)");
    Frame();
    const Picture picture = display.Read();
    auto at = [&](int x) { return glm::vec3(glm::ivec3(picture.At(375 + x, 667))); };
    for (int x : {-200, -100, 0, 100})
        EXPECT_LT(glm::distance(at(x), {192, 64, 64}), 4) << x;
    EXPECT_LT(glm::distance(at(200), {255, 128, 128}), 4);
}

TEST_F(PictureSourcesTest, AtlasReturnsItsFirstSpriteForAnUnknownName) {
    Load(R"(<object name="a" size="60 60"><Image sprite="day/bird" type="Sliced"/></object>)");
    auto& image = Get<Image>("a");
    EXPECT_EQ(image.Border(), glm::vec4(2));
    EXPECT_EQ(image.sprite->OuterUv(), glm::vec4(0.5f, 0.5f, 0.5f, 0.5f));
    image.SetAtlas("night");
    EXPECT_EQ(image.sprite->width, 9) << "the sprite with the same name";
    image.sprite = Sprite::Load("day/moon");
    EXPECT_EQ(image.sprite->name, "sun");
    image.SetAtlas("night");
    EXPECT_EQ(image.sprite->name, "moon");
}

TEST_F(PictureSourcesTest, BitmapFontReplacesTextWithSymbols) {
    Load(
        R"(<object name="a" size="200 16"><Label text="AA:D" bitmapFont="blocks" alignment="Left" pivot="TopLeft"/></object>)");
    auto& label = Get<Label>("a");
    EXPECT_EQ(label.PrintedSize(), glm::vec2(16 + 13 + 20, 16));
    label.Refresh(1);
    const Geometry& geometry = label.GetGeometry();
    ASSERT_EQ(geometry.vertices.size(), 12u);
    EXPECT_EQ(geometry.uvs[8], glm::vec2(0.5f, 0));
    EXPECT_EQ(geometry.uvs[10], glm::vec2(1, 1));
}
