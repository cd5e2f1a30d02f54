#include "engine/host/Phone.h"
#include "engine/core/Files.h"
#include "engine/host/Desktop.h"
#include "engine/host/Input.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Phone, ReportsBluetoothStatesInOrderOnAnotherThread) {
    auto& phone = Phone::Get();
    std::mutex mutex;
    std::condition_variable changed;
    std::vector<BluetoothState> seen;
    bool foreign = true;
    Callback<BluetoothState> listener([&](BluetoothState state) {
        std::lock_guard lock(mutex);
        foreign = foreign && !IsMainThread();
        seen.push_back(state);
        changed.notify_one();
    });
    phone.onBluetoothStateChanged.Add(listener);
    phone.SetBluetooth(false);
    EXPECT_FALSE(phone.IsBluetoothOn());
    phone.SetBluetooth(false);
    phone.agreesToRequests = false;
    phone.RequestBluetoothOn();
    EXPECT_FALSE(phone.IsBluetoothOn());
    phone.agreesToRequests = true;
    phone.RequestBluetoothOn();

    std::unique_lock lock(mutex);
    EXPECT_TRUE(changed.wait_for(lock, std::chrono::seconds(10), [&] { return seen.size() == 4; }));
    EXPECT_EQ(seen, (std::vector{BluetoothState::TurningOff, BluetoothState::Off, BluetoothState::TurningOn,
                                 BluetoothState::On}));
    EXPECT_TRUE(foreign);
    phone.onBluetoothStateChanged.Remove(listener);
}

TEST(Phone, OrientationRotatesScreenAndNotch) {
    Phone& phone = Phone::Get();
    phone.SetNotchHeight(80);
    EXPECT_EQ(phone.SafeArea().max, glm::vec2(1080, 1840));
    phone.SetOrientation(Phone::landscapeLeft);
    EXPECT_EQ(phone.ScreenSize(), glm::ivec2(1920, 1080));
    EXPECT_EQ(phone.Resolution(), glm::ivec2(1080, 1920));
    EXPECT_EQ(phone.SafeArea().min, glm::vec2(80, 0));
    phone.SetOrientation(Phone::portrait);
    phone.SetNotchHeight(0);
}

TEST(Phone, RaisesAnEventForEachChange) {
    Phone& phone = Phone::Get();
    Input& input = Input::Get();
    std::string told;
    const Callback<> language([&] { told += "language "; }), screen([&] { told += "screen "; });
    const Callback<bool> pause([&](bool out) { told += out ? "out " : "back "; });
    phone.onLanguageChanged.Add(language);
    phone.onScreenChanged.Add(screen);
    phone.onPausedChanged.Add(pause);
    for (int i = 0; i < 2; ++i)
        phone.SetSystemLanguage("Russian");
    phone.SetResolution({720, 1280});
    EXPECT_EQ(phone.ScreenSize(), glm::ivec2(720, 1280));
    for (int i = 0; i < 2; ++i)
        phone.SetOrientation(Phone::landscapeRight);
    phone.SetVrFieldOfView(Phone::typicalVrFieldOfView);

    input.SetKey(Key::Up, true);
    input.BeginFrame();
    for (bool out : {true, true, false}) {
        phone.SetPaused(out);
        EXPECT_EQ(phone.IsPaused(), out);
    }
    input.BeginFrame();
    EXPECT_FALSE(input.IsDown(Key::Up)) << "a pause releases all keys";
    EXPECT_EQ(told, "language screen screen screen out back ");

    phone.onLanguageChanged.Remove(language);
    phone.onScreenChanged.Remove(screen);
    phone.onPausedChanged.Remove(pause);
    phone.SetVrFieldOfView(0);
    phone.SetOrientation(Phone::portrait);
    phone.SetResolution({1080, 1920});
    phone.SetSystemLanguage("English");
}

TEST(Phone, NamesItsLanguageInEnglish) {
    const std::pair<const char*, const char*> cases[] = {{"en_GB.UTF-8", "English"},
                                                         {"ru_RU.UTF-8", "Russian"},
                                                         {"zh_CN", "ChineseSimplified"},
                                                         {"zh_TW", "ChineseTraditional"},
                                                         {"sr@latin", "SerboCroatian"},
                                                         {"C.UTF-8", "English"},
                                                         {"xx_YY", "Unknown"}};
    for (auto& [locale, name] : cases)
        EXPECT_EQ(LanguageOfLocale(locale), name) << locale;
}

TEST(Desktop, OpensOnlyWebMailAndStoreUrls) {
    for (auto* url : {"https://example.org/a?b=c", "HTTPS://example.org", "mailto:help@example.org",
                      "market://details?id=some.app"})
        EXPECT_TRUE(OpenUrlIfAllowed(url)) << url;
    for (auto* url : {"file:///etc/passwd", "javascript:alert(1)", "--help", "", "https://a b", "https://a\n--x"})
        EXPECT_FALSE(OpenUrlIfAllowed(url)) << url;
}

TEST(Desktop, ReportsUrlsThatNoProgramOpens) {
    const std::filesystem::path folder = BUILD_FOLDER "/desktop"; // programs in /tmp may be forbidden
    Delete(folder); // an interrupted test may have left it
    const auto program = folder / "xdg-open";
    const auto path = GetEnvironment("PATH");
    int failed = 0;
    const Callback<> count([&] { ++failed; });
    Phone::Get().onOpenUrlFailed.Add(count);
    SetEnvironment("PATH", folder.string());
    SetDesktopServicesEnabled(true);
    const auto open = [&] {
        EXPECT_TRUE(OpenUrlIfAllowed("market://details?id=some.app"));
        EXPECT_TRUE(WaitForBackgroundTasks(30));
        MainQueue::Get().Run();
        return std::exchange(failed, 0);
    };
    EXPECT_EQ(open(), 1) << "xdg-open is missing";
    for (const int code : {0, 3}) {
        WriteFile(program, "#!/bin/sh\nexit " + std::to_string(code));
        std::filesystem::permissions(program, std::filesystem::perms::owner_all);
        EXPECT_EQ(open(), code == 0 ? 0 : 1) << code;
    }
    SetDesktopServicesEnabled(false);
    SetEnvironment("PATH", path);
    Phone::Get().onOpenUrlFailed.Remove(count);
    Delete(folder);
}
