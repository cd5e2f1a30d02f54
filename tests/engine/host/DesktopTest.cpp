#include "engine/host/Desktop.h"

#include "Companion.h"

#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/host/Host.h"
#include "engine/host/Phone.h"

#include <gio/gio.h>
#include <gtest/gtest.h>
#include <SDL2/SDL.h>

using namespace engine;

namespace {

/// An invisible X server, on which the application's window opens.
class HiddenScreen {
public:
    HiddenScreen() {
        SetEnvironment("DISPLAY", ":" + server.FirstLine());
        // Overrides a video driver that is set in the environment.
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "x11", SDL_HINT_OVERRIDE);
    }
    ~HiddenScreen() {
        SetEnvironment("DISPLAY", {});
        SDL_ResetHint(SDL_HINT_VIDEODRIVER);
        SDL_QuitSubSystem(SDL_INIT_JOYSTICK); // otherwise, the window's last events would reach the next test
    }

private:
    Companion server{"Xvfb", "-displayfd", "1"};
};

/// A separate D-Bus message bus, and a connection that can imitate any desktop's lock screen.
class LockedDesktop {
public:
    LockedDesktop() {
        SetEnvironment("DBUS_SESSION_BUS_ADDRESS", bus.FirstLine());
        constexpr auto asProgram = GDBusConnectionFlags(G_DBUS_CONNECTION_FLAGS_AUTHENTICATION_CLIENT |
                                                        G_DBUS_CONNECTION_FLAGS_MESSAGE_BUS_CONNECTION);
        screens = g_dbus_connection_new_for_address_sync(bus.FirstLine().c_str(), asProgram, nullptr, nullptr, nullptr);
        SetDesktopServicesEnabled(true);
    }
    ~LockedDesktop() {
        SetDesktopServicesEnabled(false);
        g_object_unref(screens);
    }

    void Tell(const char* screen, bool isActive) const {
        g_dbus_connection_emit_signal(screens, nullptr, "/ScreenSaver", screen, "ActiveChanged",
                                      g_variant_new("(b)", isActive), nullptr);
    }

private:
    Companion bus{"dbus-daemon", "--session", "--nofork", "--print-address"};
    GDBusConnection* screens = nullptr;
};

} // namespace

/// Users lock the screen when they leave. If the game kept running, their absence would count as training time.
TEST(DesktopTest, LockScreensOfAllDesktopsPauseTheApplication) {
    const HiddenScreen hiddenScreen;
    const LockedDesktop desktop;
    Host host(Host::View::Window);
    Phone::Get().Quit(); // ends Run() after the first frame
    host.Run();
    for (const char* screen : {"org.freedesktop.ScreenSaver", "org.gnome.ScreenSaver", "org.mate.ScreenSaver"})
        for (const bool isActive : {true, false})
            EXPECT_TRUE(Eventually([&] { return Phone::Get().IsPaused() == isActive; },
                                   [&] {
                                       desktop.Tell(screen, isActive);
                                       host.RunFrame();
                                   }))
                << screen;
}
