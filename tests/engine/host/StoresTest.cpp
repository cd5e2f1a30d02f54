#include "engine/core/Clock.h"
#include "engine/core/DateTime.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/TimeZone.h"
#include "engine/host/DataFolderLock.h"
#include "engine/host/Host.h"
#include "engine/host/LocalNotifications.h"
#include "engine/host/Phone.h"
#include "engine/host/Preferences.h"
#include "engine/host/RetryingFileWriter.h"
#include "engine/host/WindowEvents.h"

#include <gtest/gtest.h>

#include <fcntl.h>
#include <sys/wait.h>

#include <csignal>

using namespace engine;

namespace {

class HostStores : public testing::Test {
protected:
    HostStores() : folder(std::filesystem::temp_directory_path() / "stores") {}
    ~HostStores() override {
        Delete(folder);
        Clock::Get().SetManual(false);
    }
    std::filesystem::path folder;
};

constexpr int64_t hour = 3'600'000;

} // namespace

TEST_F(HostStores, PreferencesSurviveARestartAndADamagedFile) {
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
    EXPECT_FALSE(third.Find("release"));
    third.Set("release", "8");
    EXPECT_EQ(Preferences(file).Text("release"), "8");
    EXPECT_EQ(TryReadText(file.string() + ".damaged"), "{\"release\": ");
}

/// Each write waits for the disk, which takes seconds while another program uses it.
TEST_F(HostStores, UnchangedFileIsNotWrittenAgain) {
    const auto file = folder / "settings.json", link = folder / "link";
    RetryingFileWriter::Get().Write(file, "1");
    create_hard_link(file, link); // writing replaces the file, but not the link
    RetryingFileWriter::Get().Write(file, "1");
    EXPECT_TRUE(equivalent(file, link));
    RetryingFileWriter::Get().Write(file, "2");
    EXPECT_EQ(ReadText(file), "2");
}

TEST_F(HostStores, NotificationsFireWhenDueAndKeepTheirScheduleOnDisk) {
    auto& clock = Clock::Get();
    clock.SetManual(true);
    auto file = folder / "notifications.json";
    auto now = clock.UnixMilliseconds();
    const LogCapture log;
    std::vector<std::string> shown;
    Callback<const LocalNotification&> listener([&](const LocalNotification& each) { shown.push_back(each.title); });

    int once, weekly, cancelled;
    {
        LocalNotifications service(file);
        service.onShown.Add(listener);
        once = service.Send({0, "c", "once", "", now + hour, 0});
        weekly = service.Send({0, "c", "weekly", "", now + 2 * hour, 168 * hour});
        cancelled = service.Send({0, "c", "cancelled", "", now + hour, 0});
        EXPECT_EQ(once, 1);
        service.Cancel(cancelled);
        EXPECT_EQ(service.StatusOf(cancelled), NotificationStatus::Unknown);
        service.Update();
        EXPECT_TRUE(shown.empty());
        clock.Advance(3 * 3600);
        service.Update();
        service.Update();
        EXPECT_EQ(shown, (std::vector<std::string>{"once", "weekly"}));
        EXPECT_TRUE(log.Contains("Notification: weekly"));
    }
    LocalNotifications service(file);
    service.onShown.Add(listener);
    EXPECT_EQ(service.StatusOf(once), NotificationStatus::Delivered);
    EXPECT_EQ(service.StatusOf(weekly), NotificationStatus::Scheduled);
    EXPECT_EQ(service.StatusOf(cancelled), NotificationStatus::Unknown) << "it must not come back after a restart";
    clock.Advance(168 * 3600);
    service.Update();
    Phone::Get().SetPermission("android.permission.POST_NOTIFICATIONS", false);
    clock.Advance(168 * 3600);
    service.Update();
    Phone::Get().SetPermission("android.permission.POST_NOTIFICATIONS", true);
    EXPECT_EQ(shown, (std::vector<std::string>{"once", "weekly", "weekly"}))
        << "the last notification had no permission";
    service.CancelAll();
    EXPECT_EQ(service.Send({0, "c", "next", "", now, 0}), 4);
}

TEST_F(HostStores, WeeklyNotificationKeepsItsHourInSummerTimeAndOnAFullDisk) {
    const TimeZone zone(TimeZone::berlin);
    auto& clock = Clock::Get();
    clock.SetManual(true);
    const int64_t today = clock.UnixMilliseconds();
    WriteFile(folder / "full", "");
    LocalNotifications service(folder / "full" / "notifications.json");
    int shown = 0;
    service.onShown.Add(Callback<const LocalNotification&>([&](const LocalNotification&) { ++shown; }));

    service.Send({0, "c", "six o'clock", "", DateTime(2026, 3, 23, 17).ToUnixMs(), 168 * hour});
    const struct {
        DateTime time; ///< UTC; summer time begins on the 29th
        int shown;
    } cases[] = {{{2026, 3, 23, 16, 59}, 0},
                 {{2026, 3, 23, 17}, 1},
                 {{2026, 3, 30, 15, 59}, 1},
                 {{2026, 3, 30, 16}, 2},
                 {{2026, 3, 30, 17}, 2}};
    clock.SetUnixMilliseconds(DateTime(2026, 3, 23).ToUnixMs());
    service.Update();
    shown = 0;
    for (const auto& each : cases) {
        clock.SetUnixMilliseconds(each.time.ToUnixMs());
        service.Update();
        EXPECT_EQ(shown, each.shown) << each.time.Format("d HH:mm");
    }

    EXPECT_THROW(Preferences(folder / "full" / "preferences.json").Set("best", "7"), std::filesystem::filesystem_error);
    Delete(folder / "full");
    Host host(Host::View::Hidden);
    host.RunFrame();
    EXPECT_EQ(LocalNotifications(folder / "full" / "notifications.json").StatusOf(1), NotificationStatus::Scheduled);
    EXPECT_EQ(Preferences(folder / "full" / "preferences.json").Text("best"), "7")
        << "the retry succeeds when the disk has space again";
    clock.SetUnixMilliseconds(today);
}

TEST_F(HostStores, UnsavedSettingsAreSavedWhenTheApplicationEnds) {
    WriteFile(folder / "full", "");
    const auto file = folder / "full" / "preferences.json";
    {
        const Host host(Host::View::Hidden);
        EXPECT_THROW(Preferences(file).Set("best", "7"), std::filesystem::filesystem_error);
        Delete(folder / "full");
    }
    EXPECT_EQ(Preferences(file).Text("best"), "7");
}

TEST_F(HostStores, NotificationFiresOnceInTheHourThatTheClockRepeatsInAutumn) {
    const TimeZone zone(TimeZone::berlin);
    auto& clock = Clock::Get();
    clock.SetManual(true);
    const int64_t today = clock.UnixMilliseconds();
    LocalNotifications service(folder / "notifications.json");
    service.Send({0, "c", "half past two", "", DateTime(2026, 10, 18, 0, 30).ToUnixMs(), 168 * hour});
    int shown = 0;
    service.onShown.Add(Callback<const LocalNotification&>([&](const LocalNotification&) { ++shown; }));

    // UTC times. In Berlin, summer time ends at 1:00 UTC on 25 October, so `first` and `second` are both 2:30 there.
    const DateTime first(2026, 10, 25, 0, 30), second(2026, 10, 25, 1, 30), nextWeek(2026, 11, 1, 1, 30);
    const struct {
        std::vector<DateTime> updates;
        int shown;
    } cases[] = {{{first.AddMinutes(-1), first}, 1},
                 {{first, second.AddMinutes(-1), second, second.AddMinutes(40)}, 0},
                 {{first.AddMinutes(-1), second.AddMinutes(-1), second}, 1}, // the computer was asleep at `first`
                 {{second, nextWeek.AddMinutes(-1)}, 0},
                 {{nextWeek.AddMinutes(-1), nextWeek, nextWeek.AddMinutes(60)}, 1}};
    for (const auto& each : cases) {
        clock.SetUnixMilliseconds(each.updates[0].ToUnixMs());
        service.Update();
        shown = 0;
        for (const auto& time : each.updates) {
            clock.SetUnixMilliseconds(time.ToUnixMs());
            service.Update();
        }
        EXPECT_EQ(shown, each.shown) << each.updates[0].Format("d HH:mm");
    }
    clock.SetUnixMilliseconds(today);
}

TEST_F(HostStores, OnlyOneInstanceUsesTheDataFolder) {
    SetDataFolder(folder);
    WriteFile(folder, "no folder yet");
    EXPECT_TRUE(TryLockDataFolder()) << "nobody can use the folder yet";
    int words[2];
    ASSERT_EQ(pipe(words), 0);
    const pid_t first = fork();
    if (first == 0) {
        const auto tell = [&](bool is) { return write(words[1], is ? "y" : "n", 1) == 1; };
        const bool isAllowed = TryLockDataFolder();
        Delete(folder);
        MakeFolder(folder);
        // TryLockDataFolder() couldn't lock the folder, because it didn't exist.
        tell(isAllowed && RetryDataFolderLock());
        tell(Eventually(TakeWindowActivationRequest));
        for (;;)
            pause();
    }
    const auto hear = [&] {
        char word = 0;
        return read(words[0], &word, 1) == 1 && word == 'y';
    };
    EXPECT_TRUE(hear());
    Display display({64, 64}, "test");
    WindowEvents(display).ProcessEvents();
    EXPECT_TRUE(Phone::Get().IsQuitting()) << "the other instance locked the folder first";
    EXPECT_TRUE(hear()) << "the second instance asks the first one to raise its window";
    const auto unfinished = folder / "backend/backend.db.copy.unfinished-12-3";
    WriteFile(unfinished, "");
    EXPECT_FALSE(TryLockDataFolder());
    EXPECT_TRUE(RequestWindowActivation());
    EXPECT_TRUE(std::filesystem::exists(unfinished)) << "the first instance is still writing this file";

    kill(first, SIGKILL);
    waitpid(first, nullptr, 0);

    // The system returns no process id for this kind of lock, as for locks of other machines.
    const int file = open((folder / "in-use").c_str(), O_RDWR | O_CLOEXEC);
    flock lock{};
    lock.l_type = F_WRLCK;
    ASSERT_EQ(fcntl(file, F_OFD_SETLK, &lock), 0);
    EXPECT_FALSE(TryLockDataFolder());
    EXPECT_FALSE(RequestWindowActivation());
    close(file);
    EXPECT_TRUE(TryLockDataFolder()) << "the lock ends with its process";
    EXPECT_FALSE(std::filesystem::exists(unfinished));
    UnlockDataFolder();
    const int other = open((folder / "in-use").c_str(), O_RDWR | O_CLOEXEC);
    EXPECT_EQ(fcntl(other, F_OFD_SETLK, &lock), 0);
    close(other);
    SetDataFolder({});
}

TEST_F(HostStores, ReadOnlyBackupBecomesWritable) {
    using std::filesystem::perms;
    const auto inner = folder / "inner", file = inner / "file";
    WriteFile(file, "");
    permissions(file, perms::owner_read);
    for (const auto& each : {inner, folder})
        permissions(each, perms::owner_read | perms::owner_exec);
    SetDataFolder(folder);
    PrepareDataFolder();
    EXPECT_EQ(status(file).permissions(), perms::owner_read | perms::owner_write);
    EXPECT_EQ(status(inner).permissions(), perms::owner_all);
    EXPECT_EQ(status(folder).permissions(), perms::owner_all);
    SetDataFolder({});
}

TEST_F(HostStores, OtherUsersCannotEnterTheDataFolder) {
    using std::filesystem::perms;
    const auto copied = folder / "copied", shared = folder / "shared", link = folder / "link";
    MakeFolder(copied);
    MakeFolder(shared);
    const perms open = perms::owner_all | perms::group_all | perms::others_all;
    permissions(copied, open);
    permissions(shared, open);
    create_directory_symlink(shared, link);
    for (const auto& data : {copied, link, folder / "new"}) {
        SetDataFolder(data);
        PrepareDataFolder();
    }
    EXPECT_EQ(status(copied).permissions(), perms::owner_all);
    EXPECT_EQ(status(folder / "new").permissions(), perms::owner_all);
    EXPECT_EQ(status(shared).permissions(), open) << "a linked folder may be shared on purpose";
    SetDataFolder({});
}
