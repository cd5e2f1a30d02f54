#include "Allocations.h"
#include "engine/core/Log.h"
#include "engine/render/Animator.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/ProceduralRenderer.h"
#include "PictureFixture.h"

#include <malloc.h>

using namespace engine;

/// Draws a panel with a clipped picture and a glyph, like a UI screen.
static void DrawPanel(Canvas& canvas) {
    auto glyph = std::make_shared<Texture>(4, 4, Texture::Format::Coverage);
    glyph->filter = Texture::Filter::Nearest;
    std::array<uint8_t, 4> stroke{255, 255, 255, 255};
    glyph->Update(0, 0, 4, 1, stroke);
    glyph->Update(0, 0, 1, 4, stroke);
    auto drawList = std::make_shared<DrawList>(DrawList{{{0, 0}, {360, 270}}, {}, {}});
    auto addQuad = [&](std::shared_ptr<Texture> texture, std::optional<Rect> clip, glm::vec2 min, glm::vec2 max,
                       std::array<uint8_t, 4> color) {
        drawList->batches.push_back({std::move(texture), {}, clip, 1});
        for (glm::vec2 corner : {glm::vec2(0, 0), {0, 1}, {1, 1}, {1, 0}})
            drawList->vertices.push_back({glm::mix(min, max, corner), corner, color});
    };
    addQuad(nullptr, {}, {20, 20}, {240, 80}, {30, 30, 60, 200});
    addQuad(Texture::Load("pictures/arrow.png"), Rect{{30, 20}, {70, 50}}, {30, 20}, {90, 80}, {255, 255, 255, 255});
    addQuad(glyph, {}, {120, 30}, {160, 70}, {255, 120, 40, 255});
    canvas.Draw(drawList);
}

TEST_F(PictureTest, SceneWithPanelMatchesTheReference) {
    World::Get().Load("looks");
    DrawPanel(display.GetCanvas());
    Frame();
    ExpectReference(display.Read(), "looks.png");
}

/// Returns a row of squares with these colours, from left to right. The squares are 40 units wide and 10 units apart.
/// Each has its own batch and clipping area, like a part of a scrolled list.
static std::shared_ptr<DrawList> Squares(const std::vector<glm::u8vec3>& colors, std::shared_ptr<Texture> texture) {
    const Rect view{{0, 0}, {360, 270}};
    const QuadBatch batch{std::move(texture), {}, view, 1};
    auto drawList = std::make_shared<DrawList>(DrawList{view, {colors.size(), batch}, {}});
    float left = 10;
    for (auto color : colors) {
        for (glm::vec2 corner : {glm::vec2(0, 0), {0, 1}, {1, 1}, {1, 0}})
            drawList->vertices.push_back(
                {glm::vec2(left, 100) + corner * 40.f, corner, {color.r, color.g, color.b, 200}});
        left += 50;
    }
    return drawList;
}

TEST_F(PictureTest, OnlyChangedPartsAreRedrawn) {
    const glm::u8vec3 red(255, 0, 0), green(0, 255, 0), blue(0, 0, 255);
    auto texture = std::make_shared<Texture>(Picture(2, 2, Picture::Pixel(255)));
    auto same = Squares({red, red, red}, texture);
    struct Step {
        const char* what;
        std::shared_ptr<DrawList> drawList;
        float from, to; ///< left and right edge of the area that must be redrawn, in the draw list's units
    };
    const std::vector<Step> steps{
        {"first frame", same, 0, 360},
        {"same draw list", same, 0, 0},
        {"new draw list that looks the same", Squares({red, red, red}, texture), 0, 0},
        {"second square changed", Squares({red, green, red}, texture), 60, 100},
        {"first and third square changed, with the area between them", Squares({blue, green, blue}, texture), 10, 150},
        {"square added at the end", Squares({blue, green, blue, red}, texture), 160, 200},
        {"square removed at the beginning", Squares({green, blue, red}, texture), 10, 200},
    };
    DirtyAreaCalculator changes;
    for (auto& step : steps) {
        SCOPED_TRACE(step.what);
        const PixelArea area = changes.CalculateDirtyArea({step.drawList}, {720, 540});
        EXPECT_NEAR(float(area.min.x), step.from * 2, 1);
        EXPECT_NEAR(float(area.max.x), step.to * 2, 1);
        changes.StoreDrawLists({step.drawList});

        display.GetCanvas().Draw(step.drawList);
        Frame();
        const Picture part = display.Read();
        display.RequestFullRedraw();
        display.GetCanvas().Draw(step.drawList);
        Frame();
        EXPECT_EQ(Difference(part, display.Read()), 0);
    }
    texture->Update(Picture(2, 2, Picture::Pixel(90)));
    EXPECT_EQ(changes.CalculateDirtyArea({steps.back().drawList}, {720, 540}).Size(), glm::ivec2(282, 82))
        << "the texture has changed";
    changes.StoreDrawLists({steps.back().drawList});
    EXPECT_TRUE(changes.CalculateDirtyArea({steps.back().drawList}, {720, 540}).IsEmpty())
        << "the texture is the same as in the last frame";
}

TEST_F(PictureTest, TexturePixelsAreFreedAfterTheUpload) {
    const auto used = [] {
        const auto heap = mallinfo2();
        return heap.uordblks + heap.hblkhd;
    };
    constexpr int side = 2048;
    auto texture = std::make_shared<Texture>([] { return Picture(side, side); });
    const size_t before = used();
    display.GetCanvas().Draw(Squares({{255, 255, 255}}, texture));
    Frame();
    EXPECT_LT(used(), before + 2 * side * side) << "the pixels must not stay in memory twice";
}

/// After the GPU context was lost, a texture must be restored completely, even if only parts of it were updated.
TEST_F(PictureTest, LostGpuContextIsRestored) {
    World::Get().Load("looks");
    auto written = std::make_shared<Texture>(2, 1, Texture::Format::Coverage);
    const auto draw = [&](uint8_t left) {
        written->Update(0, 0, 1, 1, {&left, 1});
        display.GetCanvas().Draw(Squares({{255, 0, 0}, {0, 0, 255}}, written));
        Frame(0);
        return display.Read();
    };
    written->Update(1, 0, 1, 1, std::array<uint8_t, 1>{255});
    draw(0);
    const Picture before = draw(60);
    display.MarkContextLost();
    EXPECT_EQ(Difference(before, draw(60)), 0);
}

/// The pixels of a generated texture are stored only on the GPU. They are lost when the Display is destroyed, and must
/// be generated again for the next one.
TEST_F(RenderTest, GeneratedTextureIsMadeAgainForEachDisplay) {
    int made = 0;
    auto texture = std::make_shared<Texture>([&made] {
        ++made;
        return Picture(2, 2, Picture::Pixel(0, 255, 0, 255));
    });
    auto draw = [&texture] {
        Display display({720, 540}, "test");
        for (int i = 0; i < 2; ++i) {
            display.RequestFullRedraw();
            display.GetCanvas().Draw(Squares({{255, 255, 255}}, texture));
            Frame();
        }
        const Picture picture = display.Read();
        return std::pair(picture.At(25, 205), picture.At(95, 275)); // pixels at the square's lower left and upper right
    };
    const Picture::Pixel green(0, 200, 0, 255), blue(0, 0, 200, 255);
    EXPECT_EQ(draw(), std::pair(green, green));
    EXPECT_EQ(draw(), std::pair(green, green));
    EXPECT_EQ(made, 2);

    texture->Update(0, 0, 1, 1, std::array<uint8_t, 4>{0, 0, 255, 255});
    EXPECT_EQ(draw(), std::pair(blue, green));
    EXPECT_EQ(draw(), std::pair(blue, green)) << "an updated texture keeps its pixels";
    EXPECT_EQ(made, 3);
}

/// Counts the frames that are drawn.
struct PictureCounter : LifetimeTracked {
    PictureCounter() { RenderRegistry::Get().onBeforeDraw.Add({this, &PictureCounter::Count}); }
    void Count() { ++pictures; }
    int Take() { return std::exchange(pictures, 0); }
    int pictures = 0;
};

TEST_F(PictureTest, StereoDrawsTwoViewsAndOnlyAfterChanges) {
    Scene& scene = World::Get().AddEmptyScene("test");
    auto& camera = Add<Camera>(scene, "camera", {0, 0, -10});
    camera.aspect = 360.f / 540;
    PictureCounter counter;
    auto& ball = Add<MeshRenderer>(scene, "ball", {0, 0, -4});
    ball.mesh = Mesh::Load("sphere");
    ball.material = Material::Load("plain");
    display.SetStereoEyeSeparation(2);
    auto& surface = Add<MeshRenderer>(scene, "surface", {0, 0, 10});
    surface.mesh = Mesh::Load("quad");
    surface.material = Material::Load("plain");
    surface.texture = display.StereoUiTexture();
    surface.GetTransform().SetLocalScale({20, 20, 1});
    auto show = [&](glm::u8vec3 color) {
        auto drawList = Squares({color}, nullptr);
        for (auto& vertex : drawList->vertices)
            vertex = {vertex.uv * glm::vec2(360, 270), vertex.uv, {color.r, color.g, color.b, 255}};
        display.GetCanvas().Draw(drawList);
        Frame();
        return display.Read();
    };
    const glm::u8vec3 red(255, 0, 0), green(0, 255, 0);
    const glm::ivec3 white(255);
    const Picture picture = show(red);
    EXPECT_EQ(Pixel(picture, 180 + 78, 270), white) << "the left eye sees the near ball on the right";
    EXPECT_EQ(Pixel(picture, 540 - 78, 270), white);
    EXPECT_EQ(Pixel(picture, 180, 400), glm::ivec3(red));
    EXPECT_EQ(Pixel(picture, 540, 400), glm::ivec3(red)) << "the UI is visible on its surface";
    EXPECT_EQ(counter.Take(), 1);

    show(red);
    EXPECT_EQ(counter.Take(), 0) << "nothing has changed";
    camera.GetTransform().RotateLocal({0, 1, 0}, 5);
    show(red);
    EXPECT_EQ(counter.Take(), 1);
    EXPECT_EQ(Pixel(show(green), 180, 400), glm::ivec3(green));
    EXPECT_EQ(counter.Take(), 1);

    display.SetStereoEyeSeparation(0);
    EXPECT_EQ(Pixel(show(red), 20, 20), glm::ivec3(red)) << "without stereo, the UI is drawn over the scene again";
}

TEST_F(PictureTest, CameraOfASlowSceneDrawsEveryOtherFrame) {
    Scene& scene = World::Get().AddEmptyScene("test");
    auto& camera = Add<Camera>(scene, "camera", {0, 0, -10});
    Add<MeshRenderer>(scene, "ball").mesh = Mesh::Load("sphere");
    PictureCounter counter;
    auto picturesOf = [&](bool allowsHalfFrameRate, bool screenSlides) {
        camera.allowsHalfFrameRate = allowsHalfFrameRate;
        for (int i = 0; i < 12; ++i) {
            auto drawList = Squares({{255, 0, 0}}, nullptr);
            for (auto& vertex : drawList->vertices)
                vertex.position = (vertex.position - glm::vec2(10, 100)) * (screenSlides ? 8.f : 1.f) + float(i);
            display.GetCanvas().Draw(drawList);
            Frame(1.0 / 60);
        }
        return counter.Take();
    };
    EXPECT_EQ(picturesOf(false, false), 12);
    EXPECT_NEAR(picturesOf(true, false), 6, 1) << "small changes of the UI wait for the next frame";
    EXPECT_EQ(picturesOf(true, true), 12);
}

TEST_F(PictureTest, SceneFarFromTheOriginLooksTheSame) {
    Scene& scene = World::Get().Load("looks");
    Frame();
    Picture near = display.Read();
    display.Present();
    for (auto* root : scene.Roots())
        root->transform.SetLocalPosition(root->transform.LocalPosition() + glm::vec3(60000, 0, -60000));
    Frame();
    EXPECT_LT(Difference(near, display.Read()), 0.01);
}

TEST_F(PictureTest, PremultipliedTextureLooksLikeOneWithStraightAlpha) {
    Scene& scene = World::Get().AddEmptyScene("test");
    Add<Camera>(scene, "camera", {0, 0, -10}).background = {0.5f, 0.5f, 0.5f, 1};
    auto add = [&](float x, int red, bool isPremultiplied) {
        auto& renderer = Add<MeshRenderer>(scene, "quad", {x, 0, 0});
        renderer.mesh = Mesh::Load("quad");
        renderer.material = std::make_shared<Material>();
        renderer.material->look = Material::Look::Transparent;
        renderer.material->texture = std::make_shared<Texture>(Picture(4, 4, Picture::Pixel(red, 0, 0, 128)));
        renderer.material->premultipliedAlpha = isPremultiplied;
    };
    add(-1, 255, false);
    add(1, 128, true);
    Frame();
    const Picture picture = display.Read();
    EXPECT_NE(Pixel(picture, 300, 270), Pixel(picture, 10, 10));
    EXPECT_EQ(Pixel(picture, 300, 270), Pixel(picture, 420, 270));
}

TEST_F(PictureTest, CameraDrawsToATextureThatAnotherCameraShows) {
    Scene& scene = World::Get().AddEmptyScene("test");
    auto& inner = Add<Camera>(scene, "inner", {100, 0, 0});
    inner.background = {0, 1, 0, 1};
    inner.target = std::make_shared<Texture>(64, 64, Texture::Format::Target);
    Add<MeshRenderer>(scene, "ball", {100, -5, 10}).mesh = Mesh::Load("sphere");
    auto& outer = Add<Camera>(scene, "outer", {0, 0, -10});
    outer.orthographic = true;
    auto& screen = Add<MeshRenderer>(scene, "screen");
    screen.mesh = Mesh::Load("quad");
    screen.material = Material::Load("transparent");
    screen.texture = inner.target;
    screen.GetTransform().SetLocalScale({10, 10, 1});
    auto& over = Add<Camera>(scene, "over", {0, 0, -10});
    over.orthographic = true;
    over.order = 1;
    over.background = Color(0);
    over.layers = 1 << 3;
    Frame();
    Picture picture = display.Read();
    EXPECT_EQ(Pixel(picture, 360, 400), glm::ivec3(0, 255, 0));
    EXPECT_EQ(Pixel(picture, 20, 20), glm::ivec3(0, 0, 0));

    display.Present();
    display.SetResolution({540, 720});
    Frame();
    EXPECT_EQ(display.Read().Width(), 540);
    EXPECT_EQ(Pixel(display.Read(), 270, 600), glm::ivec3(0, 255, 0));
}

TEST_F(PictureTest, TrianglesGeneratedOnTheGpuAreDrawn) {
    Scene& scene = World::Get().AddEmptyScene("test");
    auto& camera = Add<Camera>(scene, "camera", {0, 0, -10});
    camera.orthographic = true;
    auto corners = std::make_shared<GpuBuffer>(3 * 3 * sizeof(glm::vec4));
    auto arguments = std::make_shared<GpuBuffer>(4 * sizeof(int));
    auto counter = std::make_shared<GpuBuffer>(sizeof(int));
    arguments->Write(std::vector<int>{0, 1, 0, 0});

    auto maker = ShaderProgram::MakeComputeProgram(R"(
        layout(local_size_x = 4) in;
        layout(std430, binding = 0) writeonly buffer Corners { vec4 corners[]; };
        layout(std430, binding = 1) buffer Arguments { uint arguments[4]; };
        layout(binding = 0) uniform atomic_uint made;
        uniform float size;
        void main() {
            if (gl_GlobalInvocationID.x >= 3u)
                return;
            uint first = atomicCounterIncrement(made) * 3u;
            float x = float(gl_GlobalInvocationID.x) * 2.0 - 2.0;
            corners[first] = vec4(x, 0, 0, 1);
            corners[first + 1u] = vec4(x, size, 0, 1);
            corners[first + 2u] = vec4(x + size, 0, 0, 1);
            atomicAdd(arguments[0], 3u);
        })");
    ASSERT_TRUE(maker.EnsureCompiled());
    EXPECT_EQ(maker.WorkGroupSize(), glm::ivec3(4, 1, 1));
    maker.values.Set("Corners", corners);
    maker.values.Set("Arguments", arguments);
    maker.values.Set("made", counter);
    maker.values.Set("size", 1.5f);
    maker.Run(1);

    auto& triangles = Add<ProceduralRenderer>(scene, "triangles");
    triangles.worldBounds = {{0, 0, 0}, {5, 5, 5}};
    triangles.arguments = arguments;
    triangles.program = ShaderProgram::MakeDrawProgram(
        R"(layout(std430, binding = 0) readonly buffer Corners { vec4 corners[]; };
           uniform mat4 toClip; uniform vec4 cameraPosition;
           void main() { gl_Position = toClip * vec4(corners[gl_VertexID].xyz - cameraPosition.xyz, 1); })",
        "uniform vec4 tint; out vec4 result; void main() { result = tint; }");
    triangles.program->values.Set("Corners", corners);
    ShaderValues::Global().Set("tint", glm::vec4(1, 0, 0, 1));
    Frame();
    Picture picture = display.Read();
    for (float x : {-2.f, 0.f, 2.f}) {
        glm::vec2 inside = camera.WorldToScreen({x + 0.3f, 0.3f, 0});
        EXPECT_EQ(Pixel(picture, int(inside.x), int(inside.y)), glm::ivec3(255, 0, 0)) << x;
    }
    glm::vec2 between = camera.WorldToScreen({1.7f, 0.3f, 0});
    EXPECT_EQ(Pixel(picture, int(between.x), int(between.y)), glm::ivec3(0, 0, 0));
}

TEST_F(PictureTest, InvalidShaderIsLoggedAndDoesNothing) {
    LogCapture log;
    auto program = ShaderProgram::MakeComputeProgram("void main() { nonsense }");
    EXPECT_FALSE(program.EnsureCompiled());
    program.Run(1);
    EXPECT_EQ(log.Count(LogLevel::Error), 1u);
}

TEST_F(PictureTest, FrameAllocatesNoMemory) {
    Scene& scene = World::Get().Load("looks");
    for (int i = 0; i < 50; ++i) {
        auto& sprite = Add<MeshRenderer>(scene, "sprite", {float(i % 10), float(i) / 10, 0});
        sprite.mesh = Mesh::Load("quad");
        sprite.material = Material::Load("transparent");
        sprite.GetTransform().SetLocalScale(glm::vec3(0.1f));
    }
    Add<ParticleSystem>(scene, "sparks").rate = 100;
    auto& animator = Add<Animator>(scene, "model");
    animator.GetObject().AddChild("part");
    animator.GetObject().SetActive(false);
    animator.state = {{"Turn", 1, true, "", {{"part", AnimatedValue::RotationY, Curve()}}, {}}};
    animator.GetObject().SetActive(true);
    const auto roots = scene.Roots();
    const auto frame = [&] {
        for (auto* root : roots)
            if (root->Name() == "sprite")
                root->transform.Move({0.001f, 0, 0});
        Frame();
        display.Present();
    };
    for (int i = 0; i < 120; ++i)
        frame();
    size_t before = allocations;
    for (int i = 0; i < 10; ++i)
        frame();
    Clock::Get().SetManual(false);
    Clock::Get().BeginFrame();
    Clock::Get().WaitForNextFrame();
    EXPECT_EQ(allocations - before, 0u);
    Clock::Get().SetManual(true);
}
