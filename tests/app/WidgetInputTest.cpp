#include "app/WidgetInput.h"

#include "engine/scene/World.h"
#include "widgets/InputRouter.h"
#include "widgets/UiRoot.h"

#include <gtest/gtest.h>

TEST(WidgetInput, HeldBackKeyCallsOnlyOneHandler) {
    const app::WidgetInput forwarding;
    int calls = 0;
    for (int i = 0; i < 3; ++i)
        widgets::InputRouter::Get().PushBackHandler(engine::Callback<>([&] { ++calls; }));
    const auto change = [](bool down) {
        engine::Input::Get().SetKey(engine::Key::Back, down);
        engine::Input::Get().BeginFrame();
    };
    change(true);
    change(true); // a desktop repeats a held key
    EXPECT_EQ(calls, 1);
    change(false);
    change(true);
    EXPECT_EQ(calls, 2);
    widgets::InputRouter::Get().Reset();
    engine::Input::Get().Reset();
}

/// In a maximised window, the simulated phone's screen is only a narrow column.
TEST(WidgetInput, WheelScrollsThePageFromBesideTheScreen) {
    struct Page : engine::Component, widgets::InputListener {
        float notches = 0;
        bool OnScroll(float turned) override { return notches += turned; }
    };
    const app::WidgetInput forwarding;
    auto& screen = engine::World::Get().AddEmptyScene("test").Add("screen");
    screen.Add<widgets::UiRoot>().collider = true;
    const auto& page = screen.Add<Page>();
    for (const glm::vec2 beside : {glm::vec2(-500, 300), glm::vec2(9000, 300)}) {
        engine::Input::Get().Move(0, beside);
        engine::Input::Get().TurnWheel({0, 1});
        engine::Input::Get().BeginFrame();
    }
    EXPECT_EQ(page.notches, 2);
    engine::World::Get().UnloadAll();
    engine::Input::Get().Reset();
}
