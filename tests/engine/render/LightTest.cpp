#include "engine/render/Light.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "PictureFixture.h"

#include <set>

using namespace engine;

class LightTest : public PictureTest {
protected:
    /// Sets up a white ground, seen from above. In the rendered image, x points right, z points up, and one unit is 54
    /// pixels long.
    LightTest() {
        auto& camera = Add<Camera>(scene, "camera", {0, 20, 0});
        camera.GetTransform().SetLocalEuler({90, 0, 0});
        camera.orthographic = true;
        Add<MeshRenderer>(scene, "ground").mesh = Mesh::Load("plane");
        scene.Find("ground")->transform.SetLocalScale({3, 1, 3});
        sun.GetTransform().SetLocalEuler({45, 90, 0}); // shines downwards, towards positive x
        sun.shadows = 40;
    }

    glm::ivec3 At(float x, float z) {
        Frame();
        Picture picture = display.Read();
        display.Present();
        return Pixel(picture, int(360 + x * 54), int(270 + z * 54));
    }

    Scene& scene = World::Get().AddEmptyScene("test");
    Light& sun = Add<Light>(scene, "sun");
};

TEST_F(LightTest, SunlitSceneMatchesTheReference) {
    World::Get().Load("sunlight");
    display.SetMultisampling(true);
    Frame();
    ExpectReference(display.Read(), "sunlight.png");
}

TEST_F(LightTest, ObjectsOutsideTheViewCastShadowsIntoIt) {
    auto& tower = Add<MeshRenderer>(scene, "tower", {-10, 5, 0});
    tower.mesh = Mesh::Load("cube");
    tower.GetTransform().SetLocalScale({1, 10, 1});
    glm::ivec3 shaded = At(-4, 0), lit = At(-4, 2);
    EXPECT_GT(lit.x, shaded.x + 60);
    EXPECT_EQ(At(4, 0), lit) << "beyond the tower's shadow";

    Add<Light>(scene, "other").GetTransform().SetLocalEuler({90, 0, 0});
    EXPECT_GT(At(-4, 0).x, shaded.x + 60) << "a light without shadows also lights the shaded ground";
    sun.shadows = 0;
    EXPECT_EQ(At(-4, 0), At(-4, 2));
}

TEST_F(LightTest, ClosedAndFlatMeshesCastShadowsButNotOnTheirLitSide) {
    auto& box = Add<MeshRenderer>(scene, "box", {0, 2, 1});
    auto& sheet = Add<MeshRenderer>(scene, "sheet", {0, 2, -1});
    box.mesh = Mesh::Load("cube");
    sheet.mesh = Mesh::Load("quad");
    for (float turn : {90.f, -90.f}) {
        sheet.GetTransform().SetLocalEuler({turn, 0, 0});
        EXPECT_LT(At(2, -1).x, At(2, 3).x - 60) << turn;
    }
    EXPECT_LT(At(2, 1).x, At(2, 3).x - 60);
    EXPECT_EQ(At(0, 1), At(2, 3)) << "the box's top is as bright as the ground";
}

TEST_F(LightTest, WhiteObjectKeepsItsShadingUnderTwoLights) {
    auto& ball = Add<MeshRenderer>(scene, "ball", {0, 3, 0});
    ball.mesh = Mesh::Load("sphere");
    ball.GetTransform().SetLocalScale({6, 6, 6});
    auto& second = Add<Light>(scene, "second");
    second.GetTransform().SetLocalEuler({70, 90, 0});
    second.intensity = sun.intensity = 0.8f;
    Frame();
    Picture picture = display.Read();
    std::set<int> shades;
    for (int x = 230; x < 490; ++x)
        shades.insert(Pixel(picture, x, 270).x);
    EXPECT_GT(shades.size(), 40u);
    EXPECT_LT(*shades.rbegin(), 255);
}

TEST_F(LightTest, DistantObjectsFadeIntoTheHaze) {
    auto& camera = *Camera::Main();
    camera.haze = {0, 0, 1, 0.5f};
    camera.hazeRange = {30, 40};
    glm::ivec3 clear = At(0, 0);
    camera.hazeRange = {5, 10};
    glm::ivec3 hazy = At(0, 0);
    EXPECT_NEAR(hazy.x, clear.x / 2, 2);
    EXPECT_NEAR(hazy.z, clear.z / 2 + 127, 2);
}

TEST_F(LightTest, LightFromTheGroundReachesSurfacesThatFaceDown) {
    sun.SetEnabled(false);
    auto& sky = Add<Light>(scene, "sky");
    sky.kind = Light::Kind::Ambient;
    sky.color = {0, 0, 0.6f, 1};
    sky.below = {0.6f, 0, 0, 1};
    auto& camera = *Camera::Main();
    EXPECT_EQ(At(0, 0), glm::ivec3(0, 0, 153));
    Add<MeshRenderer>(scene, "ball", {0, 3, 0}).mesh = Mesh::Load("sphere");
    camera.GetTransform().SetPosition({0, 0.5f, 0});
    camera.GetTransform().SetLocalEuler({-90, 0, 0});
    EXPECT_NEAR(At(0, 0).x, 153, 3);
    sky.below = Color(0);
    EXPECT_NEAR(At(0, 0).z, 153, 3) << "if `below` isn't set, ambient light is the same from all directions";
}

TEST_F(LightTest, TransparentMeshHidesItsOwnInside) {
    auto& body = Add<MeshRenderer>(scene, "body", {0, 2, 0});
    body.mesh = Mesh::Load("models/pair.obj");
    body.material = Material::Load("transparent");
    body.color = {1, 0, 0, 0.5f};
    sun.shadows = 0;
    glm::ivec3 one = At(0.8f, 0), both = At(0.3f, 0);
    EXPECT_EQ(one, both);
    EXPECT_NEAR(both.y, At(-3, 0).y / 2, 2);

    auto& below = Add<MeshRenderer>(scene, "below", {0, 0.8f, 0});
    below.mesh = body.mesh;
    below.material = body.material;
    below.color = {0, 0, 1, 0.5f};
    EXPECT_GT(At(0.3f, 0).z, both.z / 2 + 30) << "another transparent mesh is visible behind it";

    below.order = 1; // drawn after the mesh in front of it
    body.color.a = 0;
    const glm::ivec3 behindInvisible = At(0.3f, 0);
    body.GetObject().SetActive(false);
    EXPECT_EQ(At(0.3f, 0), behindInvisible) << "an invisible mesh hides nothing";
}

/// Particles are flat and transparent. They aren't sorted, so a distant one may be drawn after a near one.
TEST_F(LightTest, TransparentFlatMeshHidesNothingBehindIt) {
    const auto add = [&](const char* name, float height, int order) -> Object& {
        auto& pane = Add<MeshRenderer>(scene, name, {0, height, 0});
        pane.GetTransform().SetLocalEuler({90, 0, 0});
        pane.mesh = Mesh::Load("quad");
        pane.material = Material::Load("transparent");
        pane.color = {float(order), 0, 1, 0.5f};
        pane.order = order;
        return pane.GetObject();
    };
    add("near", 2, 0);
    auto& far = add("far", 1, 1);
    const glm::ivec3 both = At(0, 0);
    far.SetActive(false);
    EXPECT_NE(At(0, 0), both);
}

TEST_F(LightTest, MultisamplingSmoothsEdges) {
    scene.Find("ground")->transform.SetLocalEuler({0, 10, 0});
    scene.Find("ground")->transform.SetLocalScale({0.4f, 1, 0.4f});
    sun.shadows = 0;
    auto between = [&] { // counts the pixels that are darker than the ground and brighter than the background
        Frame();
        Picture picture = display.Read();
        display.Present();
        int full = Pixel(picture, 360, 270).x;
        return std::ranges::count_if(picture.Pixels(),
                                     [=](auto& pixel) { return pixel.r > full / 5 && pixel.r < full * 4 / 5; });
    };
    EXPECT_EQ(between(), 0);
    display.SetMultisampling(true);
    EXPECT_GT(between(), 100);
    display.SetMultisampling(false);
    EXPECT_EQ(between(), 0);
}
