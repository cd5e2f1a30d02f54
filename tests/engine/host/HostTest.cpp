#include "engine/host/Host.h"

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
