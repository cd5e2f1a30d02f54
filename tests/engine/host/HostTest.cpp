#include "engine/host/Host.h"

#include "engine/core/Clock.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/Guid.h"
#include "engine/host/LocalNotifications.h"
#include "engine/host/Phone.h"
#include "engine/host/SideBySideViewer.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundDevice.h"
#include "engine/sound/Voice.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <SDL2/SDL.h>
#include <sys/stat.h>
#include <unistd.h>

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

TEST(HostTest, LetsTheDesktopLockAfterHoursWithoutInput) {
    auto& clock = Clock::Get();
    clock.SetManual(true);
    Host host(Host::View::Hidden);
    Phone::Get().keepAwake = true;
    const auto isAwakeAfter = [&](double minutes) {
        clock.Advance(minutes * 60);
        host.RunFrame();
        return !SDL_IsScreenSaverEnabled();
    };
    EXPECT_TRUE(isAwakeAfter(60)) << "in a game, players don't press anything";
    EXPECT_FALSE(isAwakeAfter(120));
    SDL_Event click{.type = SDL_MOUSEBUTTONDOWN};
    SDL_PushEvent(&click);
    EXPECT_TRUE(isAwakeAfter(0));
    Phone::Get().keepAwake = false;
    clock.SetManual(false);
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

/// Plays a film's sound, and pauses the application several times. Returns true if each pause closes the audio device,
/// and the device opens again afterwards. A pipe simulates the device: reading reaches its end while it is closed.
static bool PausesCloseTheAudioDevice() {
    const auto pipe = std::filesystem::temp_directory_path() / Guid::New().Text();
    mkfifo(pipe.c_str(), 0600);
    const int end = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
    SetEnvironment("SDL_AUDIODRIVER", "disk");
    SetEnvironment("SDL_DISKAUDIOFILE", pipe.string());
    const Host host(Host::View::Hidden);
    SoundDevice::StartAudioOutputThread();
    Clock::Get().SetManual(true);
    StreamVoice film;
    film.Apply({});
    film.Queue({.data = std::vector<int16_t>(4800)}, 0);
    film.SyncTo(0);
    const auto isOpen = [end] {
        std::array<char, 10000> sound;
        return read(end, sound.data(), sound.size()) != 0;
    };
    bool isWell = true;
    for (const bool isPaused : {false, true, false, true}) {
        Phone::Get().SetPaused(isPaused);
        isWell = isWell && Eventually([&] { return isOpen() != isPaused; });
    }
    Delete(pipe);
    return isWell;
}

TEST(HostTest, PausesCloseTheAudioDevice) {
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    EXPECT_EXIT(_exit(PausesCloseTheAudioDevice() ? 0 : 1), testing::ExitedWithCode(0), "");
}

TEST(SideBySideViewer, RestoresTheCamera) {
    auto& camera = World::Get().AddEmptyScene("test").Add("camera").Add<Camera>();
    camera.orthographic = true;
    SideBySideViewer::Get().Start();
    EXPECT_FALSE(camera.orthographic);
    SideBySideViewer::Get().Stop();
    EXPECT_TRUE(camera.orthographic);
    World::Get().UnloadAll();
}
