#include "engine/host/Desktop.h"

#include "Companion.h"

#include "engine/core/Eventually.h"
#include "engine/core/Files.h"

#include <gio/gio.h>
#include <gtest/gtest.h>

using namespace engine;

namespace {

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

TEST(DesktopTest, DetectsTheLockScreensOfAllDesktops) {
    const LockedDesktop desktop;
    WatchDesktopLock();
    for (const char* screen : {"org.freedesktop.ScreenSaver", "org.gnome.ScreenSaver", "org.mate.ScreenSaver"})
        for (const bool isActive : {true, false})
            EXPECT_TRUE(
                Eventually([&] { return IsDesktopLocked() == isActive; }, [&] { desktop.Tell(screen, isActive); }))
                << screen;
}
