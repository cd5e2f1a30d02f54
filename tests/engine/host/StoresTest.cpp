#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/host/LocalNotifications.h"
#include "engine/host/Preferences.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class HostStores : public testing::Test {
protected:
    HostStores() : folder(std::filesystem::path(testing::TempDir()) / ("stores" + std::to_string(getpid()))) {}
    ~HostStores() override {
        Delete(folder);
        Clock::Get().SetManual(false);
    }
    std::filesystem::path folder;
};

constexpr int64_t hour = 3'600'000;

} // namespace

TEST_F(HostStores, PreferencesOutliveTheProgramAndADamagedFile) {
    auto file = folder / "preferences.json";
    Preferences first(file);
    first.Set("release", "7 \"ü\"\n");
    first.Set("gone", "x");
    first.Delete("gone");

    Preferences second(file);
    EXPECT_EQ(second.Find("release"), "7 \"ü\"\n");
    EXPECT_EQ(second.Find("gone"), std::nullopt);

    WriteFile(file, "{\"release\": ");
    Preferences third(file);
    EXPECT_FALSE(third.Has("release"));
    third.Set("release", "8");
    EXPECT_EQ(Preferences(file).Text("release"), "8");
    EXPECT_EQ(TryReadText(file.string() + ".damaged"), "{\"release\": ");
}

TEST_F(HostStores, NotificationsFireWhenDueAndKeepTheirScheduleOnDisk) {
    auto& clock = Clock::Get();
    clock.SetManual(true);
    auto file = folder / "notifications.json";
    auto now = clock.UnixMilliseconds();
    std::vector<std::string> shown;
    Callback<const LocalNotification&> listener([&](const LocalNotification& each) { shown.push_back(each.title); });

    int once, weekly;
    {
        LocalNotifications service(file);
        service.onShown.Add(listener);
        once = service.Send({0, "c", "once", "", now + hour, 0});
        weekly = service.Send({0, "c", "weekly", "", now + 2 * hour, 168 * hour});
        int cancelled = service.Send({0, "c", "cancelled", "", now + hour, 0});
        EXPECT_EQ(once, 1);
        service.Cancel(cancelled);
        EXPECT_EQ(service.StatusOf(cancelled), NotificationStatus::Unknown);
        service.Update();
        EXPECT_TRUE(shown.empty());
        clock.Advance(3 * 3600);
        service.Update();
        service.Update();
        EXPECT_EQ(shown, (std::vector<std::string>{"once", "weekly"}));
    }
    LocalNotifications service(file);
    service.onShown.Add(listener);
    EXPECT_EQ(service.StatusOf(once), NotificationStatus::Delivered);
    EXPECT_EQ(service.StatusOf(weekly), NotificationStatus::Scheduled);
    clock.Advance(168 * 3600);
    service.Update();
    EXPECT_EQ(shown, (std::vector<std::string>{"once", "weekly", "weekly"}));
    service.CancelAll();
    EXPECT_EQ(service.Send({0, "c", "next", "", now, 0}), 4);
}
