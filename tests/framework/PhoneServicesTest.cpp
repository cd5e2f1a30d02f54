#include "engine/core/Clock.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/TimeZone.h"
#include "engine/host/LocalNotifications.h"
#include "engine/host/Phone.h"
#include "framework/IUserDialogs.h"
#include "framework/phone/AndroidBondProvider.h"
#include "framework/phone/AndroidNativeManager.h"
#include "framework/phone/AndroidNotificationProvider.h"
#include "framework/phone/FakeNotificationProvider.h"

#include <gtest/gtest.h>

using namespace framework;
using Permissions = AndroidPermissionManager;

namespace {

/// Records dialog titles and toast texts, and answers yes to every question.
struct Dialogs : IUserDialogs {
    std::vector<std::string> said;
    void ShowYesNoDialog(const Text& title, const Text&, engine::Callback<> onApply, engine::Callback<>, bool,
                         std::optional<engine::Color>) override {
        said.push_back(title);
        onApply();
    }
    void ShowOneButtonsDialog(const Text& title, const Text&, const Text&, engine::Callback<>,
                              const DialogOptions&) override {
        said.push_back(title);
    }
    void ShowToast(ToastMsgType, const std::string& msg, float) override { said.push_back(msg); }
};

struct PhoneServices : testing::Test {
    PhoneServices() {
        IUserDialogs::Set(dialogs);
        RefuseAll();
    }
    ~PhoneServices() override {
        IUserDialogs::Set(nullptr);
        phone.androidApiLevel = 33;
        phone.locationOn = phone.agreesToRequests = true;
        phone.SetBluetooth(true);
    }
    void RefuseAll() {
        for (const char* each :
             {Permissions::BLUETOOTH, Permissions::BLUETOOTH_ADMIN, Permissions::BLUETOOTH_SCAN,
              Permissions::BLUETOOTH_CONNECT, Permissions::BLUETOOTH_ADVERTISE, Permissions::ACCESS_FINE_LOCATION})
            phone.SetPermission(each, false);
    }
    std::vector<std::string> TakeSaid() { return std::exchange(dialogs->said, {}); }

    engine::Phone& phone = engine::Phone::Get();
    std::shared_ptr<Dialogs> dialogs = std::make_shared<Dialogs>();
    AndroidNativeManager& manager = AndroidNativeManager::Instance();
};

TEST_F(PhoneServices, RequiredPermissionsDependOnTheApiLevel) {
    phone.locationOn = false;
    for (int level : {30, 31, 33}) {
        phone.androidApiLevel = level;
        const bool old = level == 30;
        EXPECT_EQ(manager.NeedLocationForDevices(), old);
        EXPECT_EQ(manager.LocationEnabled(), !old);
        EXPECT_EQ(manager.Permission().HasLocationPermission(), !old);
        EXPECT_EQ(manager.NeedBodySensors(), level == 33);

        RefuseAll();
        EXPECT_FALSE(manager.Permission().HasBluetoothPermission());
        manager.Permission().RequireBluetoothPermission();
        EXPECT_TRUE(manager.Permission().HasBluetoothPermission());
        EXPECT_EQ(phone.HasPermission(Permissions::BLUETOOTH_SCAN), !old);
    }
}

TEST_F(PhoneServices, LocationNeedsThePermissionBeforeItCanBeTurnedOn) {
    phone.androidApiLevel = 30;
    phone.locationOn = false;
    int applied = 0;
    const engine::Callback<> apply([&] { ++applied; });

    manager.EnableLocationWithDialog(apply, {});
    EXPECT_EQ(applied, 1);
    EXPECT_TRUE(TakeSaid().empty()) << "no dialog is shown without the permission";
    EXPECT_FALSE(manager.Permission().HasLocationPermissionWithToast(apply));
    EXPECT_EQ(TakeSaid(), std::vector{Permissions::txt_alert_permission_location()});

    manager.Permission().RequireLocationPermissionWithDialog(apply, {});
    EXPECT_EQ(TakeSaid(), std::vector<std::string>{"Geolocation services access"});
    EXPECT_TRUE(manager.Permission().HasLocationPermission());
    EXPECT_FALSE(manager.AllEnabledWithToast());
    TakeSaid();
    manager.EnableLocationWithDialog(apply, {});
    EXPECT_EQ(TakeSaid(), std::vector<std::string>{"Geolocation services enabling"});
    EXPECT_TRUE(manager.AllEnabled());
    EXPECT_EQ(applied, 4);
}

TEST_F(PhoneServices, BluetoothNeedsPermissionAndRaisesEventsOnTheMainThread) {
    using Status = AndroidBluetoothProvider::EBluetoothStatus;
    std::vector<Status> states;
    manager.Bluetooth().OnBluetoothStatusChanged.Set(engine::Callback<Status>([&](Status state) {
        EXPECT_TRUE(engine::IsMainThread());
        states.push_back(state);
    }));
    phone.SetBluetooth(false);
    manager.EnableBluetooth();
    EXPECT_FALSE(manager.BluetoothEnabled());
    manager.Permission().RequireBluetoothPermission();
    manager.EnableBluetooth();
    EXPECT_TRUE(Eventually([&] { return !states.empty() && states.back() == Status::ON; },
                           [] { engine::MainQueue::Get().Run(); }));
    EXPECT_TRUE(manager.BluetoothEnabled());
    EXPECT_EQ(states, (std::vector{Status::TURNING_OFF, Status::OFF, Status::TURNING_ON, Status::ON}));
    manager.Bluetooth().OnBluetoothStatusChanged.Clear();
}

TEST(Bonds, PairingSucceedsOnlyIfTheFinalStateIsBonded) {
    struct Refusing : IBondService {
        bool CheckBond(const std::string&) override { return false; }
        int GetBondStatus(const std::string&) override { return 10; }
        bool CreateBond(const std::string&, std::shared_ptr<AndroidJavaCallback> callback) override {
            callback->onInvoke(11);
            callback->onError("out of range");
            return true;
        }
    };
    std::vector<std::string> errors;
    AndroidBondProvider(std::make_shared<Refusing>())
        .CreateBond("AA", [] { FAIL(); }, [&](const std::string& error) { errors.push_back(error); });
    EXPECT_EQ(errors, (std::vector<std::string>{"returned wrong bond state = 11", "out of range"}));

    AndroidBondProvider phone;
    EXPECT_TRUE(phone.CheckNotBound("AA"));
    std::atomic<bool> done = false;
    phone.CreateBond("AA", [&] { done = true; }, [](const std::string&) { FAIL(); });
    EXPECT_TRUE(Eventually([&] { return done.load(); }));
    EXPECT_TRUE(phone.CheckBounded("AA"));
}

struct Reminders : testing::Test {
    ~Reminders() override { provider.RemoveAll(); }

    const TimeZone away{"JST-9"}; // a time zone far from UTC, without summer time
    AndroidNotificationProvider provider;
    const engine::DateTime now = engine::DateTime::FromUnixMs(engine::Clock::Get().UnixMilliseconds()).ToLocal();
};

TEST_F(Reminders, AreScheduledForTheNextMatchingDayAndTime) {
    for (int day = 0; day < 7; ++day)
        for (int hour : {0, 12, 23}) {
            provider.SetScheduledWeek("t", "x", hour, 59, std::array{day}, true);
            const auto all = provider.GetNotifications();
            ASSERT_EQ(all.size(), 1u);
            const auto first = all[0].Utc().ToLocal();
            EXPECT_EQ(first.DayOfWeek(), day);
            EXPECT_EQ(first.Hour() * 60 + first.Minute(), hour * 60 + 59);
            EXPECT_GE(first, now.AddMinutes(-1));
            EXPECT_LE(first, now.AddDays(7).AddMinutes(1));
            EXPECT_EQ(all[0].type, records::ENotificationType::REPEAT_WEEK);
        }
    EXPECT_NE(engine::ReadText(engine::DataFolder() / "notifications.json").find(std::to_string(7 * 24 * 3'600'000)),
              std::string::npos)
        << "the reminder repeats every week";
    provider.SetScheduledWeek("t", "x", 9, 0, {}, true);
    EXPECT_TRUE(provider.GetNotifications().empty());
}

TEST_F(Reminders, AreRestoredWithoutDuplicates) {
    provider.SetScheduledWeek("t", "x", 9, 0, std::array{1, 1}, false);
    auto kept = provider.Serialize();
    ASSERT_EQ(kept.size(), 2u);
    engine::LocalNotifications::Get().Cancel(kept[0].id);

    AndroidNotificationProvider next;
    next.Deserialize(kept);
    const auto again = next.Serialize();
    ASSERT_EQ(again.size(), 2u);
    EXPECT_EQ(again[0].id, kept[1].id);
    EXPECT_GT(again[1].id, kept[1].id) << "the cancelled reminder was scheduled again";

    next.RemoveAt({"unknown", "x", now});
    EXPECT_EQ(next.GetNotifications().size(), 2u);
    next.RemoveAt(kept[0].data);
    EXPECT_EQ(next.GetNotifications().size(), 1u);
    EXPECT_EQ(engine::LocalNotifications::Get().StatusOf(kept[1].id), engine::NotificationStatus::Unknown);
}

TEST(FakeReminders, OnlyLog) {
    engine::LogCapture log;
    FakeNotificationProvider provider;
    provider.TestScheduled("t", "x");
    EXPECT_TRUE(log.Contains("[FakeNotificationProvider][Register]"));
    EXPECT_TRUE(log.Contains("[FakeNotificationProvider][ScheduleSimple] t: x, timeSec: 60"));
    EXPECT_EQ(provider.Serialize().at(0).id, 1);
}

} // namespace
