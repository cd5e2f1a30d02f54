#include "framework/observable/NotifierDictionary.h"
#include "framework/observable/NotifierList.h"
#include "framework/observable/NotifierProperty.h"

#include <gtest/gtest.h>

#include <thread>

using namespace framework;

namespace {

template <class T>
struct Heard : engine::LifetimeTracked {
    std::vector<T> values;
    const void* sender = nullptr;
    void Hear(const void* from, const GenericEventArg<T>& arg) {
        sender = from;
        values.push_back(arg.Value);
    }
};

TEST(NotifierProperty, RaisesTheEventDependingOnItsMode) {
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

TEST(NotifierProperty, WritingNullAlwaysRaisesTheEvent) {
    NotifierProperty<std::shared_ptr<int>> pointer;
    Heard<std::shared_ptr<int>> heard;
    pointer.OnValueChanged.Add({&heard, &Heard<std::shared_ptr<int>>::Hear});
    EXPECT_EQ(pointer.ToString(), "NULL value");
    pointer.Value(nullptr);
    pointer.Value(nullptr);
    EXPECT_EQ(heard.values.size(), 2u);
}

TEST(NotifierProperty, CopiesAnotherPropertyButNotItself) {
    int ship = 0;
    NotifierProperty<int> source(1, &ship), follower;
    source.OnValueChanged.Add({&follower, &NotifierProperty<int>::HandleValueChanged});
    source.Value(2);
    EXPECT_EQ(follower.Value(), 2);
    EXPECT_THROW(source.HandleValueChanged(&ship, GenericEventArg(3)), std::logic_error);
    EXPECT_EQ(source.Value(), 2);
}

TEST(NotifierProperty, HandlersCanBeAddedAndRemovedOnOtherThreads) {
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

/// Records the events of a container as text: a character for the kind of event, the key, and the value.
struct Story {
    std::string text;

    template <class Key, class Value>
    auto Item(std::string what) {
        return engine::Callback<const void*, const GenericPairEventArgs<Key, Value>&>(
            [this, what](const void*, const GenericPairEventArgs<Key, Value>& arg) {
                text += what + engine::Format("{0}{1} ", arg.Key, arg.Value);
            });
    }
    std::string Take() { return std::exchange(text, {}); }
};

TEST(NotifierList, RaisesAnEventAfterEachChange) {
    NotifierList<char> list;
    Story story;
    list.OnAddItem.Add(story.Item<int, char>("+"));
    list.OnElementChange.Add(story.Item<int, char>("="));
    list.OnRemoveItem.Add(story.Item<int, char>("-"));
    std::vector<size_t> ranges;
    const auto note = [&](const void*, const GenericEventArg<std::span<const char>>& arg) {
        ranges.push_back(arg.Value.size() * 10 + list.Count());
    };
    list.OnAddRange.Add(NotifierList<char>::RangeEvent::Handler(note));
    list.OnClear.Add(NotifierList<char>::RangeEvent::Handler(note));

    list.Add(1);
    list.Insert(0, 2);
    list.Set(0, 2);
    list.AddRange(std::array<char, 2>{1, 3});
    list.AddRange(list);
    EXPECT_TRUE(list.Remove(1));
    EXPECT_FALSE(list.Remove(9));
    list.RemoveAt(0);
    EXPECT_EQ(story.Take(), "+01 +02 =02 -11 -02 ");
    list.Clear();
    EXPECT_EQ(ranges, (std::vector<size_t>{24, 48, 60}));

    list.Add(5);
    list.Add(6);
    list.Insert(0, list[1]);
    EXPECT_EQ(story.Take(), "+05 +16 +06 ");
    list.Clear();
    EXPECT_THROW(list.Insert(1, 1), std::out_of_range);
    EXPECT_THROW(list[0], std::out_of_range);
    EXPECT_EQ(story.Take(), "");
}

TEST(NotifierDictionary, RaisesEventsBeforeCallingTheHandlersOfTheKey) {
    NotifierDictionary<int, int> map;
    Story story;
    map.OnAddItem.Add(story.Item<int, int>("+"));
    map.OnElementChange.Add(story.Item<int, int>("="));
    map.OnRemoveItem.Add(story.Item<int, int>("-"));
    const auto one = story.Item<int, int>("one");
    map.SubscribeOnAddItem(1, one);
    map.SubscribeOnAddItem(1, one);
    map.SubscribeOnChangeItem(1, one);

    map.Set(1, 5);
    map.Set(1, 5);
    map.Set(1, 6);
    map.Add(2, 5);
    EXPECT_THROW(map.Add(2, 7), std::invalid_argument);
    EXPECT_TRUE(map.Contains({2, 99}));
    EXPECT_TRUE(map.Remove({2, 99}));
    EXPECT_FALSE(map.Remove(2));
    EXPECT_EQ(story.Take(), "+15 one15 =16 one16 +25 -25 ");

    map.UnsubscribeOnChangeItem(1, one);
    map.Set(1, 7);
    EXPECT_EQ(story.Take(), "=17 ");
    EXPECT_THROW(map.SubscribeOnAddItem(1, nullptr), std::invalid_argument);
    EXPECT_THROW(map[3], std::out_of_range);
    EXPECT_EQ(map.GetSafe(3), 0);
}

TEST(NotifierDictionary, QueuedChangesAreAppliedTogether) {
    NotifierDictionary<int, int> map;
    Story story;
    map.OnAddItem.Add(story.Item<int, int>("+"));
    map.OnRemoveItem.Add(story.Item<int, int>("-"));
    map.RemoveLate(3);
    map.RemoveLate(1);
    map.AddLate(1, 1);
    map.AddLate(2, 2);
    EXPECT_THROW(map.AddLate(2, 2), std::invalid_argument);
    map.Apply();
    EXPECT_EQ(story.Take(), "+11 +22 -11 ");
    map.Apply();
    EXPECT_EQ(map.Count(), 1);

    map.AddLate(4, 4);
    map.AddLate(2, 2);
    EXPECT_THROW(map.Apply(), std::invalid_argument);
    EXPECT_TRUE(map.ContainsKey(4));
    EXPECT_THROW(map.Apply(), std::invalid_argument) << "the queue hasn't changed";
}

} // namespace
