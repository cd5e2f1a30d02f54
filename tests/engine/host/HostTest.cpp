#include "engine/host/Host.h"

#include "engine/core/Clock.h"
#include "engine/core/Eventually.h"
#include "engine/host/LocalNotifications.h"
#include "engine/host/Phone.h"

#include <gtest/gtest.h>
#include <SDL2/SDL.h>

using namespace engine;

TEST(HostTest, KeepsTheDesktopAwakeOnlyWhileNotPaused) {
    Host host(Host::View::Hidden);
    auto& phone = Phone::Get();
    phone.keepAwake = true;
    for (bool isPaused : {false, true, false}) {
        phone.SetPaused(isPaused);
        host.RunFrame();
        EXPECT_EQ(SDL_IsScreenSaverEnabled(), isPaused);
    }
    phone.keepAwake = false;
}

TEST(HostTest, ShowsDueNotifications) {
    Host host(Host::View::Hidden);
    auto& notifications = LocalNotifications::Get();
    int shown = 0;
    const Callback<const LocalNotification&> count([&](const LocalNotification&) { ++shown; });
    notifications.onShown.Add(count);
    const int64_t soon = Clock::Get().UnixMilliseconds() + 1;
    notifications.Send({0, "reminders", "Time to train", "", soon, 0});
    EXPECT_TRUE(Eventually([&] { return shown == 1; }, [&] { host.RunFrame(); }));
    notifications.onShown.Remove(count);
}
