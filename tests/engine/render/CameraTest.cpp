#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/RenderRegistry.h"
#include "RenderFixture.h"

using namespace engine;

namespace {

class CameraTest : public RenderTest {
protected:
    void SetUp() override {
        RenderTest::SetUp();
        RenderRegistry::Get().SetScreenSize({1000, 2000});
    }
    Scene& scene = World::Get().AddEmptyScene("test");
};

void ExpectNear(glm::vec3 a, glm::vec3 b) {
    EXPECT_LT(glm::distance(a, b), 0.01f)
        << a.x << ' ' << a.y << ' ' << a.z << " / " << b.x << ' ' << b.y << ' ' << b.z;
}

struct Pickup : Component {
    int lost = 0;
    void OnInvisible() override { ++lost; }
};

} // namespace

TEST_F(CameraTest, ScreenPositionsAreMeasuredFromTheBottomLeft) {
    auto& camera = Add<Camera>(scene, "camera", {10, 5, -20});
    camera.orthographic = true;
    camera.orthographicSize = 10;
    ExpectNear(camera.ScreenToWorld({0, 0, 0}), {5, -5, -20});
    ExpectNear(camera.ScreenToWorld({1000, 2000, 20}), {15, 15, 0});
    ExpectNear(camera.WorldToScreen({10, 10, 0}), {500, 1500, 20});
    ExpectNear(camera.WorldToViewport({15, -5, 0}), {1, 0, 20});

    camera.orthographic = false;
    camera.fieldOfView = 90;
    ExpectNear(camera.ScreenToWorld({500, 2000, 10}), {10, 15, -10});
    ExpectNear(camera.ScreenToWorld({0, 0, 0}), {10, 5, -20});
    camera.GetTransform().SetLocalEuler({0, 90, 0});
    ExpectNear(camera.ViewportToWorld({1, 0.5f, 10}), {20, 5, -25});
    ExpectNear(camera.ScreenToWorld(camera.WorldToScreen({30, 8, -21})), {30, 8, -21});
    auto ray = camera.ScreenRay({500, 1000});
    ExpectNear(ray.direction, {1, 0, 0});
    camera.aspect = 2;
    EXPECT_EQ(camera.Aspect(), 2);
    camera.ResetAspect();
    EXPECT_EQ(camera.Aspect(), 0.5f);
}

TEST_F(CameraTest, MainCameraIsTheFirstEnabledOne) {
    EXPECT_EQ(Camera::Main(), nullptr);
    auto& first = Add<Camera>(scene, "first");
    auto& second = Add<Camera>(scene, "second");
    EXPECT_EQ(Camera::Main(), &first);
    first.SetEnabled(false);
    EXPECT_EQ(Camera::Main(), &second);
    second.GetObject().Destroy();
    EXPECT_EQ(Camera::Main(), nullptr);
}

TEST_F(CameraTest, OnInvisibleIsCalledWhenNoCameraSeesTheObjectAnyMore) {
    auto& left = Add<Camera>(scene, "left", {0, 0, -10});
    Add<Camera>(scene, "right", {100, 0, -10});
    auto& renderer = Add<MeshRenderer>(scene, "pickup", {50, 0, 0});
    renderer.mesh = Mesh::Load("cube");
    auto& pickup = renderer.GetObject().Add<Pickup>();
    auto moveTo = [&](float x) {
        renderer.GetTransform().SetPosition({x, 0, 0});
        Frame();
    };
    Frame();
    EXPECT_EQ(pickup.lost, 0);
    moveTo(0);
    moveTo(100);
    EXPECT_EQ(pickup.lost, 0);
    EXPECT_TRUE(renderer.IsSeen());
    moveTo(50);
    Frame();
    EXPECT_EQ(pickup.lost, 1);
    moveTo(0);
    left.layers = ~1;
    Frame();
    EXPECT_EQ(pickup.lost, 2);
}

/// A destroyed object exists until the end of the frame, but has lost its parents. So it would flash near the origin.
TEST_F(CameraTest, DestroyedObjectIsInvisibleAtOnce) {
    Add<Camera>(scene, "camera", {0, 0, -10});
    auto& parent = scene.Add("parent");
    parent.AddChild("child").Add<MeshRenderer>().mesh = Mesh::Load("cube");
    parent.transform.SetPosition({100, 0, 0});
    parent.DestroyChildren();
    Frame();
    EXPECT_FALSE(RenderRegistry::Get().IsAnythingSeen());
}
