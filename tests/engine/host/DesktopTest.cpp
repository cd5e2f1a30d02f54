#include "engine/host/Desktop.h"

#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/Text.h"

#include <gio/gio.h>
#include <gtest/gtest.h>

#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

using namespace engine;

namespace {

/// A desktop with a bus of its own, and the screens that lock it.
class LockedDesktop {
public:
    LockedDesktop() {
        std::array<int, 2> ends;
        EXPECT_EQ(pipe(ends.data()), 0);
        const std::string end = "--print-address=" + std::to_string(ends[1]);
        bus = fork();
        if (bus == 0) {
            prctl(PR_SET_PDEATHSIG, SIGTERM); // also when the test is killed
            execlp("dbus-daemon", "dbus-daemon", "--session", "--nofork", end.c_str(), nullptr);
            _exit(1);
        }
        close(ends[1]);
        std::array<char, 200> line{}; // comes when the bus is there
        EXPECT_GT(read(ends[0], line.data(), line.size() - 1), 0) << "dbus-daemon doesn't start";
        close(ends[0]);
        const std::string address = Split(line.data(), "\n")[0];
        SetEnvironment("DBUS_SESSION_BUS_ADDRESS", address);
        constexpr auto asProgram = GDBusConnectionFlags(G_DBUS_CONNECTION_FLAGS_AUTHENTICATION_CLIENT |
                                                        G_DBUS_CONNECTION_FLAGS_MESSAGE_BUS_CONNECTION);
        screens = g_dbus_connection_new_for_address_sync(address.c_str(), asProgram, nullptr, nullptr, nullptr);
        SetDesktopPresent(true);
    }
    ~LockedDesktop() {
        SetDesktopPresent(false);
        g_object_unref(screens);
        kill(bus, SIGTERM);
        waitpid(bus, nullptr, 0);
    }

    void Tell(const char* screen, bool isActive) const {
        g_dbus_connection_emit_signal(screens, nullptr, "/ScreenSaver", screen, "ActiveChanged",
                                      g_variant_new("(b)", isActive), nullptr);
    }

private:
    pid_t bus = 0;
    GDBusConnection* screens = nullptr;
};

} // namespace

TEST(DesktopTest, LockScreensOfAllDesktopsAreHeard) {
    const LockedDesktop desktop;
    FollowDesktopLock();
    for (const char* screen : {"org.freedesktop.ScreenSaver", "org.gnome.ScreenSaver", "org.mate.ScreenSaver"})
        for (const bool isActive : {true, false})
            EXPECT_TRUE(
                Eventually([&] { return IsDesktopLocked() == isActive; }, [&] { desktop.Tell(screen, isActive); }))
                << screen;
}
