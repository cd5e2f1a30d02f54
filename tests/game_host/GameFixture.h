#pragma once

#include "FakeApplication.h"

#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "framework/ApplicationSignals.h"
#include "framework/RuntimeAppContext.h"
#include "framework/TimeUtils.h"
#include "game_host/session/GameInstanceUtil.h"
#include "game_host/session/VAVGameProvider.h"

#include <gtest/gtest.h>

namespace game_host {

/// Tests games with a manual clock and a fake application.
class GameTest : public testing::Test {
protected:
    /// Seconds per frame. A power of two, so that sums are exact. OnFrame() and OnGameTick() receive at most 0.1 s.
    double frameTime = 0.125;

    void SetUp() override {
        engine::Clock::Get().SetManual(true);
        framework::TimeUtils::Init(); // otherwise, game times would depend on the system's clock
        engine::Log::SetPrintingEnabled(false);
        GameInstanceUtil::ConnectApplication(session, content);
        framework::RuntimeAppContext::Instance().IsSoundMuted = false;
        engine::World::Get().AddEmptyScene("test");
    }
    void TearDown() override {
        engine::World::Get().UnloadAll();
        engine::Log::SetPrintingEnabled(true);
    }

    void Frames(int count = 1) {
        for (int i = 0; i < count; ++i) {
            engine::Clock::Get().Advance(frameTime);
            engine::Clock::Get().BeginFrame();
            engine::World::Get().RunFrame();
        }
    }

    static engine::Object& Add(const std::string& name, bool active = true) {
        auto& object = engine::World::Get().ActiveScene().Add(name);
        object.SetActive(active);
        return object;
    }
    /// Returns the first component of this type, even if it is inactive.
    template <class T>
    T& The() {
        return *engine::World::Get().Find<T>(true);
    }
    /// Mounts the content folder once for all tests of the program.
    static void MountContent() {
        static const bool once = [] {
            engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
            return true;
        }();
        (void)once;
    }

    IBFBGameProvider& Game() { return *GameInstanceUtil::Game(); }
    IGameStatus& Status() { return Game().Status(); }

    void StartGame() {
        GameInstanceUtil::CreateGameProvider(false);
        GameInstanceUtil::InitializeGameProvider();
    }

    FakeSession session;
    FakeContent content;
};

} // namespace game_host
