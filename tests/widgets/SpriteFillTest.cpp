#include "widgets/drawing/SpriteFill.h"

#include <gtest/gtest.h>

using namespace widgets;
using engine::Color;

/// Returns the geometry of a 100 x 100 sprite whose lower left corner is at the origin.
static Geometry Fill(const SpriteSettings& settings, glm::vec4 border = glm::vec4(0), Color color = Color(1)) {
    SpriteFill fill{.settings = settings,
                    .area = {{0, 0}, {100, 100}},
                    .outer = {0, 0, 1, 1},
                    .inner = {0.25f, 0.25f, 0.5f, 0.5f},
                    .border = border,
                    .tileSize = {40, 40},
                    .color = color,
                    .height = 100};
    Geometry geometry;
    fill.Fill(geometry);
    return geometry;
}

static engine::Rect Bounds(const Geometry& geometry) {
    engine::Rect bounds{geometry.vertices.at(0), geometry.vertices[0]};
    for (glm::vec2 vertex : geometry.vertices)
        bounds = {glm::min(bounds.min, vertex), glm::max(bounds.max, vertex)};
    return bounds;
}

TEST(SpriteFillTest, GradientsSetTheVertexColours) {
    SpriteSettings settings;
    settings.applyGradient = true;
    auto colors = Fill(settings, {}, Color(1, 0.5f, 0, 1)).colors;
    EXPECT_EQ(colors[0], Color(0.7f, 0.35f, 0, 1));
    EXPECT_EQ(colors[1], Color(1, 0.5f, 0, 1));
    settings.gradientInverted = true;
    settings.onlyGradientColors = true;
    colors = Fill(settings, {}, Color(1, 0.5f, 0, 1)).colors;
    EXPECT_EQ(colors[1], settings.gradientBottom) << "the gradient now begins on the left";
    EXPECT_EQ(colors[2], settings.gradientTop);

    settings.gradientInverted = false;
    settings.gradientBottom = Color(0, 0, 0, 1);
    settings.type = SpriteType::Sliced;
    colors = Fill(settings, glm::vec4(20)).colors;
    ASSERT_EQ(colors.size(), 36u);
    float rows[] = {colors[0].r, colors[1].r, colors[5].r, colors[9].r};
    EXPECT_FLOAT_EQ(rows[0], 0);
    EXPECT_FLOAT_EQ(rows[1], 0.1f);
    EXPECT_FLOAT_EQ(rows[2], 0.9f);
    EXPECT_FLOAT_EQ(rows[3], 1);
}

TEST(SpriteFillTest, FillAmountShowsThatFractionOfTheSprite) {
    // The bounds of a circular sector of 18 degrees, which is a twentieth of the circle.
    const float sectorLeft = 50 - 50 * std::tan(glm::radians(18.f));
    struct {
        FillDirection direction;
        float amount;
        bool invert;
        glm::vec2 min, max;
    } cases[] = {
        {FillDirection::Horizontal, 0.25f, false, {0, 0}, {25, 100}},
        {FillDirection::Horizontal, 0.25f, true, {75, 0}, {100, 100}},
        {FillDirection::Vertical, 0.25f, true, {0, 75}, {100, 100}},
        {FillDirection::Radial360, 0.05f, false, {sectorLeft, 50}, {50, 100}},
        {FillDirection::Radial360, 0.25f, false, {0, 50}, {50, 100}},
        {FillDirection::Radial360, 0.5f, false, {0, 0}, {50, 100}},
        {FillDirection::Radial180, 0.5f, false, {0, 0}, {50, 100}},
        {FillDirection::Radial90, 1, false, {0, 0}, {100, 100}},
    };
    for (auto& each : cases) {
        SpriteSettings settings;
        settings.type = SpriteType::Filled;
        settings.fillDirection = each.direction;
        settings.fillAmount = each.amount;
        settings.invert = each.invert;
        auto bounds = Bounds(Fill(settings));
        EXPECT_LT(glm::distance(bounds.min, each.min) + glm::distance(bounds.max, each.max), 0.01f)
            << engine::EnumName(each.direction) << ' ' << each.amount;
    }
    SpriteSettings settings;
    settings.type = SpriteType::Filled;
    settings.fillAmount = 1.5f;
    EXPECT_EQ(settings.fillAmount, 1);
    settings.fillAmount = 0.0005f;
    EXPECT_TRUE(Fill(settings).vertices.empty());
}

TEST(SpriteFillTest, TilesAreClippedAtTheEdge) {
    SpriteSettings settings;
    settings.type = SpriteType::Tiled;
    auto tiles = Fill(settings);
    ASSERT_EQ(tiles.vertices.size(), 9 * 4u);
    EXPECT_EQ(tiles.vertices.back(), glm::vec2(100, 80));
    EXPECT_EQ(tiles.uvs[34], glm::vec2(0.5f, 0.5f)) << "half of the last tile is visible";

    settings.type = SpriteType::Advanced;
    settings.centerType = AdvancedType::Tiled;
    settings.topType = AdvancedType::Invisible;
    EXPECT_EQ(Fill(settings, glm::vec4(10)).vertices.size(), (5 + 4) * 4u)
        << "hiding the top edge also hides its two corners";
}
