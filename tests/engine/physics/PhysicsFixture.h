#pragma once

#include "engine/core/Clock.h"
#include "engine/physics/Physics.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

/// Provides an empty scene, and advances time by fixed steps.
class PhysicsFixture : public testing::Test {
protected:
    void SetUp() override {
        engine::Clock::Get().SetManual(true);
        engine::Clock::Get().BeginFrame(); // skips the program's first frame, because its Delta() is always 0
    }
    void TearDown() override { engine::World::Get().UnloadAll(); }

    static void Step(int count = 1) {
        for (int i = 0; i < count; ++i) {
            engine::Clock::Get().Advance(engine::Clock::fixedStep);
            engine::Clock::Get().BeginFrame();
            engine::World::Get().RunFrame();
        }
    }

    engine::Object& AddBall(const std::string& name, glm::vec3 position, bool trigger = true, float radius = 0.5f) {
        auto& object = scene.Add(name);
        object.transform.SetPosition(position);
        auto& ball = object.Add<engine::SphereCollider>();
        ball.isTrigger = trigger;
        ball.radius = radius;
        return object;
    }
    engine::Object& AddBox(const std::string& name, glm::vec3 position, glm::vec3 size, bool trigger = false) {
        auto& object = scene.Add(name);
        object.transform.SetPosition(position);
        auto& box = object.Add<engine::BoxCollider>();
        box.isTrigger = trigger;
        box.size = size;
        return object;
    }

    engine::Scene& scene = engine::World::Get().AddEmptyScene("test");
};
