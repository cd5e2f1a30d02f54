#include "app/WidgetInput.h"

#include "widgets/InputRouter.h"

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
