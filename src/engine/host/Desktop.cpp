#include "engine/host/Desktop.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/core/Worker.h"
#include "engine/host/Phone.h"

#include <gio/gio.h>
#include <SDL_clipboard.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <chrono>

namespace engine {

static bool areDesktopServicesEnabled = false;
static std::string fallbackClipboard;

void SetDesktopServicesEnabled(bool enabled) {
    areDesktopServicesEnabled = enabled;
}

/// Starts a program without a shell, so the arguments need no quoting. Calls `onFail` if the program can't start, or
/// fails within 30 seconds.
static void StartProgram(std::vector<std::string> words, Callback<> onFail = {}) {
    std::vector<char*> arguments;
    for (auto& word : words)
        arguments.push_back(word.data());
    arguments.push_back(nullptr);
    pid_t process = 0;
    if (int error = posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ)) {
        Log::Warning("Cannot start " + words[0] + ": " + std::generic_category().message(error));
        return Post(onFail);
    }
    const auto began = std::chrono::steady_clock::now();
    RunInBackground([process, onFail, began] {
        int status = 0;
        waitpid(process, &status, 0);
        if (status != 0 && std::chrono::steady_clock::now() - began < std::chrono::seconds(30))
            Post(onFail); // later failures are ignored, because the program has worked for a while
    });
}

static bool IsAllowedUrl(const std::string& url) {
    bool known = std::ranges::any_of(std::vector{"https://", "http://", "mailto:", "market://"},
                                     [&](const char* start) { return StartsWithNoCase(url, start); });
    return known && std::ranges::none_of(url, [](unsigned char each) { return each <= ' ' || each == 0x7f; });
}

bool OpenUrlIfAllowed(const std::string& url) {
    if (!IsAllowedUrl(url)) {
        Log::Warning("URL rejected, because it is invalid or its scheme is not allowed: " + url);
        return false;
    }
    Log::Info("Opening " + url);
    if (areDesktopServicesEnabled)
        StartProgram({"xdg-open", url}, Callback<>([] { Phone::Get().onOpenUrlFailed.Raise(); }));
    return true;
}

void ShowDesktopNotification(const std::string& title, const std::string& text) {
    Log::Info("Notification: " + title + ": " + text);
    if (areDesktopServicesEnabled)
        StartProgram({"notify-send", "--app-name=" + Phone::Get().productName, "--", title, text});
}

void SetClipboardText(const std::string& text) {
    fallbackClipboard = text;
    if (areDesktopServicesEnabled)
        SDL_SetClipboardText(text.c_str());
}

std::string ClipboardText() {
    if (!areDesktopServicesEnabled)
        return fallbackClipboard;
    char* text = SDL_GetClipboardText();
    std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

static std::atomic<bool> isDesktopLocked = false;

/// Stores whether the screen is locked. Called for each D-Bus message, on a thread of the D-Bus library. Checks only
/// the end of the interface's name, because its beginning depends on the desktop.
static GDBusMessage* OnDBusMessage(GDBusConnection*, GDBusMessage* message, gboolean, void*) {
    const char* interface = g_dbus_message_get_interface(message);
    const char* member = g_dbus_message_get_member(message);
    GVariant* values = g_dbus_message_get_body(message);
    if (interface && g_str_has_suffix(interface, ".ScreenSaver") && g_str_equal(member, "ActiveChanged") && values &&
        g_variant_is_of_type(values, G_VARIANT_TYPE("(b)"))) {
        gboolean isActive = false;
        g_variant_get(values, "(b)", &isActive);
        isDesktopLocked = isActive;
    }
    return message;
}

void WatchDesktopLock() {
    if (!areDesktopServicesEnabled)
        return;
    RunInBackground([] { // connecting to D-Bus may take a long time, or hang
        // Never release the connection, because the message filter needs it.
        GDBusConnection* bus = g_bus_get_sync(G_BUS_TYPE_SESSION, nullptr, nullptr);
        if (!bus)
            return;
        g_dbus_connection_set_exit_on_close(bus, false);
        g_dbus_connection_add_filter(bus, OnDBusMessage, nullptr, nullptr);
        g_dbus_connection_call(bus, "org.freedesktop.DBus", "/org/freedesktop/DBus", "org.freedesktop.DBus", "AddMatch",
                               g_variant_new("(s)", "type='signal',member='ActiveChanged'"), nullptr,
                               G_DBUS_CALL_FLAGS_NONE, -1, nullptr, nullptr, nullptr);
    });
}

bool IsDesktopLocked() {
    return isDesktopLocked;
}

} // namespace engine
