#include "PhysicsFixture.h"

using namespace engine;

namespace {

using QueriesTest = PhysicsFixture;

TEST_F(QueriesTest, OverlapFindsCollidersOfItsLayersUntilTheListIsFull) {
    for (int i = 0; i < 60; ++i)
        AddBall("near", {float(i) * 0.1f, 0, 0}).layer = 8;
    AddBox("other layer", {0, 0, 0}, {1, 1, 1});
    AddBall("far", {0, 9, 0}).layer = 8;
    AddBall("destroyed", {0, 0, 0}).layer = 8;
    scene.Find("destroyed")->Destroy();

    std::array<Collider*, 50> some{};
    EXPECT_EQ(Physics::Get().OverlapSphere({3, 0, 0}, 6, some, LayerMask::Of(8)), 50u);
    std::array<Collider*, 100> all{};
    EXPECT_EQ(Physics::Get().OverlapSphere({3, 0, 0}, 6, all, LayerMask::Of(8)), 60u);

    scene.Find("far")->transform.SetPosition({100, 0, 0});
    EXPECT_EQ(Physics::Get().OverlapSphere({100, 0, 0}, 1, all), 1u) << "found at its new position in the same frame";
    EXPECT_EQ(all[0]->GetObject().Name(), "far");
}

/// The box is 2 x 2 x 2 and rotated by 45 degrees around y, so that one of its edges faces the origin. The ball is far
/// behind the box.
TEST_F(QueriesTest, CastsHitTheNearestCollider) {
    auto& box = AddBox("box", {0, 0, 10}, {2, 2, 2});
    box.transform.SetLocalEuler({0, 45, 0});
    AddBall("ball", {0, 0, 1000}, true, 2).layer = 4;
    const float edge = 10 - std::sqrt(2.f);

    struct Case {
        const char* what;
        glm::vec3 from, direction;
        float radius, length;
        LayerMask mask;
        const char* hit;
        float distance;
    };
    const Case cases[] = {
        {"ray at the edge", {0, 0, 0}, {0, 0, 5}, 0, Physics::unlimited, {}, "box", edge},
        {"sphere at the edge", {0, 0, 0}, {0, 0, 1}, 0.5f, Physics::unlimited, {}, "box", edge - 0.5f},
        {"too short", {0, 0, 0}, {0, 0, 1}, 0, 8, {}, nullptr, 0},
        {"ball behind the box, by its layer",
         {0, 0, 0},
         {0, 0, 1},
         0,
         Physics::unlimited,
         LayerMask::Of(4),
         "ball",
         998},
        {"over the box", {0, 1.1f, 0}, {0, 0, 1}, 0, 100, {}, nullptr, 0},
        {"sphere touches the top", {0, 1.1f, 0}, {0, 0, 1}, 0.2f, 100, {}, "box", edge - std::sqrt(0.03f)},
        {"from inside the box", {0, 0, 10}, {0, 0, 1}, 0, Physics::unlimited, {}, "ball", 988},
        {"away from both", {0, 0, 0}, {0, 0, -1}, 1, Physics::unlimited, {}, nullptr, 0},
        {"no direction", {0, 0, 0}, {0, 0, 0}, 1, Physics::unlimited, {}, nullptr, 0},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(each.what);
        auto hit = Physics::Get().CastSphere(each.from, each.radius, each.direction, each.length, each.mask);
        ASSERT_EQ(hit.has_value(), each.hit != nullptr);
        if (!hit)
            continue;
        EXPECT_EQ(hit->collider->GetObject().Name(), each.hit);
        EXPECT_NEAR(hit->distance, each.distance, 0.005f);
        EXPECT_LT(hit->normal.z, 0);
    }
}

/// Compares the result of the overlap test with a search for a point that both boxes contain.
TEST_F(QueriesTest, RotatedBoxesOverlapIfTheyShareAPoint) {
    int shared = 0;
    for (int i = 0; i < 300; ++i) {
        auto rotatedBox = [&](int seed, glm::vec3 center) {
            auto rotation = FromEuler({float(seed * 37 % 360), float(seed * 71 % 360), float(seed * 113 % 360)});
            return Volume{center, glm::mat3_cast(rotation), {0.3f + float(seed % 3), 1, 0.6f}, 0};
        };
        Volume a = rotatedBox(i + 1, {0, 0, 0});
        Volume b = rotatedBox(i * 7 + 3, {float(i % 7) * 0.5f, float(i % 5) * 0.5f, float(i % 3)});
        // Projecting a point onto both boxes in turn converges to a common point, or to the nearest points of the
        // boxes.
        glm::vec3 point = a.center;
        for (int step = 0; step < 2000; ++step)
            point = a.ClosestBoxPoint(b.ClosestBoxPoint(point));
        float gap = glm::length(point - b.ClosestBoxPoint(point));
        if (gap > 1e-5f && gap < 1e-2f)
            continue;
        shared += gap <= 1e-5f;
        EXPECT_EQ(a.Overlaps(b), gap <= 1e-5f) << i;
        EXPECT_EQ(b.Overlaps(a), a.Overlaps(b)) << i;
    }
    EXPECT_GT(shared, 50);
    EXPECT_LT(shared, 250);
}

} // namespace
