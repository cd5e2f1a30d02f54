#pragma once

#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/render/RenderComponents.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace engine {

/// Runs scenes with render components, using a manual clock.
class RenderTest : public testing::Test {
protected:
    void SetUp() override {
        static bool once = [] {
            MountAssets(std::make_shared<AssetFolder>(SOURCE_FOLDER "/tests/engine/render/assets"));
            RegisterRenderComponents();
            return true;
        }();
        (void)once;
        Clock::Get().SetManual(true);
    }
    void TearDown() override { World::Get().UnloadAll(); }

    static void Frame(double seconds = 0.02) {
        Clock::Get().Advance(seconds);
        Clock::Get().BeginFrame();
        World::Get().RunFrame();
    }

    template <class T>
    static T& Add(Scene& scene, const std::string& name, glm::vec3 position = {0, 0, 0}) {
        Object& object = scene.Add(name);
        object.transform.SetLocalPosition(position);
        return object.Add<T>();
    }
};

} // namespace engine
