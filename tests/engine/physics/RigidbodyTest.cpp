#include "PhysicsFixture.h"

using namespace engine;

namespace {

using RigidbodyTest = PhysicsFixture;

TEST_F(RigidbodyTest, ForceActsForOneStep) {
    auto& debris = AddBall("debris", {0, 0, 0}, false);
    auto& body = debris.Add<Rigidbody>();
    body.useGravity = false;
    body.mass = 2;
    body.AddForce({300, 0, 0});
    Step();
    EXPECT_NEAR(body.velocity.x, 300 * 0.02f / 2, 1e-3f);
    Step(50);
    EXPECT_NEAR(body.velocity.x, 3, 1e-3f);
    EXPECT_NEAR(debris.transform.Position().x, 3, 0.1f);
}

TEST_F(RigidbodyTest, RotatesAtItsAngularVelocity) {
    auto& asteroid = AddBox("asteroid", {0, 0, 0}, {1, 2, 3}, true);
    auto& body = asteroid.Add<Rigidbody>();
    body.useGravity = false;
    body.angularVelocity = {0, 100, 0};
    Step();
    EXPECT_NEAR(asteroid.transform.Euler().y, glm::degrees(100 * 0.02f), 1);
    Step(10);
    EXPECT_NEAR(body.angularVelocity.y, 100, 0.1f);
}

TEST_F(RigidbodyTest, FallsOntoTheGroundAndStaysThere) {
    AddBox("ground", {0, -1, 0}, {20, 2, 20});
    auto& crate = AddBox("crate", {0, 2, 0}, {1, 1, 1});
    auto& body = crate.Add<Rigidbody>();
    Step(25);
    EXPECT_NEAR(crate.transform.Position().y, 2 - 0.5f * 9.81f * 0.25f, 0.1f);
    Step(200);
    EXPECT_NEAR(crate.transform.Position().y, 0.5f, 0.05f);
    EXPECT_NEAR(glm::length(body.velocity), 0, 0.05f);

    crate.transform.SetPosition({5, 3, 0});
    body.useGravity = false;
    body.velocity = glm::vec3(0);
    Step(10);
    EXPECT_NEAR(crate.transform.Position().y, 3, 1e-3f)
        << "without gravity, the body stays where its transform was set";
}

TEST_F(RigidbodyTest, KinematicBodyPushesButIsNotPushed) {
    auto& car = AddBox("car", {0, 0, 0}, {2, 1, 4});
    car.Add<Rigidbody>().isKinematic = true;
    auto& cone = AddBox("cone", {0, 0, 5}, {1, 1, 1});
    auto& body = cone.Add<Rigidbody>();
    body.useGravity = false;
    for (int i = 1; i <= 50; ++i) {
        car.transform.SetPosition({0, 0, float(i) * 0.2f});
        Step();
        EXPECT_EQ(car.transform.Position().z, float(i) * 0.2f);
    }
    EXPECT_GT(cone.transform.Position().z, 12.4f);
    EXPECT_GT(body.velocity.z, 8) << "about as fast as the car";

    cone.Get<Collider>()->SetEnabled(false);
    glm::vec3 before = cone.transform.Position();
    body.velocity = glm::vec3(0);
    car.transform.SetPosition(before);
    Step(5);
    EXPECT_EQ(cone.transform.Position(), before) << "nothing pushes a body whose collider is disabled";
}

} // namespace
