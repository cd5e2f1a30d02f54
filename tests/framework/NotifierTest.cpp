#include "framework/NotifierProperty.h"

#include <gtest/gtest.h>

#include <thread>

using namespace framework;

namespace {

template <class T>
struct Heard : engine::Tracked {
    std::vector<T> values;
    const void* sender = nullptr;
    void Hear(const void* from, const GenericEventArg<T>& arg) {
        sender = from;
        values.push_back(arg.Value);
    }
};

TEST(NotifierProperty, TellsAsItsModeSays) {
    for (auto mode : {TypeDispatchEventMode::ValueChange, TypeDispatchEventMode::Always}) {
        NotifierProperty<int> points(5, mode);
        Heard<int> heard;
        points.OnValueChanged.Add({&heard, &Heard<int>::Hear});
        points.Value(5);
        points.Value(6);
        points.SetValue(7);
        points.SetValue(std::string("8"));
        EXPECT_EQ(points.Value(), 7);
        EXPECT_EQ(heard.values, mode == TypeDispatchEventMode::Always ? (std::vector{5, 6}) : std::vector{6});
        EXPECT_EQ(heard.sender, &points);
    }
}

TEST(NotifierProperty, NothingIsNeverEqual) {
    NotifierProperty<std::shared_ptr<int>> pointer;
    Heard<std::shared_ptr<int>> heard;
    pointer.OnValueChanged.Add({&heard, &Heard<std::shared_ptr<int>>::Hear});
    EXPECT_EQ(pointer.ToString(), "NULL value");
    pointer.Value(nullptr);
    pointer.Value(nullptr);
    EXPECT_EQ(heard.values.size(), 2u);
}

TEST(NotifierProperty, FollowsAnotherButNotItself) {
    int ship = 0;
    NotifierProperty<int> source(1, &ship), follower;
    source.OnValueChanged.Add({&follower, &NotifierProperty<int>::HandleValueChanged});
    source.Value(2);
    EXPECT_EQ(follower.Value(), 2);
    EXPECT_THROW(source.HandleValueChanged(&ship, GenericEventArg(3)), std::logic_error);
    EXPECT_EQ(source.Value(), 2);
}

TEST(NotifierProperty, HandlersMayComeAndGoOnOtherThreads) {
    NotifierProperty<int> value;
    std::atomic<int> calls = 0;
    std::jthread other([&](std::stop_token stop) {
        engine::Callback<const void*, const GenericEventArg<int>&> handler([&](const void*, const auto&) { ++calls; });
        while (!stop.stop_requested()) {
            value.OnValueChanged.Add(handler);
            value.OnValueChanged.Remove(handler);
        }
    });
    for (int i = 1; i < 20'000 || (calls == 0 && i < 5'000'000); ++i)
        value.Value(i);
    EXPECT_GT(calls, 0);
}

} // namespace
