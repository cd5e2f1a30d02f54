#include "engine/host/WindowEvents.h"

#include "engine/display/Display.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"

#include <GLES3/gl31.h>
#include <gtest/gtest.h>
#include <SDL2/SDL.h>

#include <numeric>

using namespace engine;

/// A hidden window with simulated mouse, touch and keyboard input.
class WindowTest : public testing::Test {
protected:
    WindowTest() {
        // The simulated phone's screen is shown at half its size, with margins of 50 pixels on the left and right.
        SDL_SetWindowSize(display.Window(), 600, 1000);
        SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
        Input::Get().Reset();
    }
    ~WindowTest() override {
        SDL_SetModState(KMOD_NONE);
        Input::Get().Reset();
        Phone::Get().SetPaused(false);
    }

    /// Runs a frame with these events. Doesn't push them into SDL's queue, because SDL 3 changes some of them there.
    void Frame(const std::vector<SDL_Event>& events = {}) {
        windowEvents.ProcessEvents();
        for (const SDL_Event& event : events)
            windowEvents.ProcessEvent(event);
        Input::Get().BeginFrame();
    }

    static SDL_Event Of(SDL_EventType type) {
        SDL_Event event{};
        event.type = type;
        return event;
    }
    static SDL_Event Mouse(SDL_EventType type, int x, int y, int button = SDL_BUTTON_LEFT) {
        SDL_Event event = Of(type);
        if (type == SDL_MOUSEMOTION) {
            event.motion.x = x;
            event.motion.y = y;
        } else {
            event.button.x = x;
            event.button.y = y;
            event.button.button = uint8_t(button);
        }
        return event;
    }
    static SDL_Event Finger(SDL_EventType type, int64_t finger, float x, float y) {
        SDL_Event event = Of(type);
        event.tfinger.fingerId = finger;
        event.tfinger.x = x;
        event.tfinger.y = y;
        return event;
    }
    static SDL_Event Press(SDL_Keycode code, bool repeats = false) {
        SDL_Event event = Of(SDL_KEYDOWN);
        event.key.keysym.sym = code;
        event.key.repeat = repeats;
        return event;
    }
    static SDL_Event Change(SDL_WindowEventID what) {
        SDL_Event event = Of(SDL_WINDOWEVENT);
        event.window.event = uint8_t(what);
        return event;
    }

    /// The id, x and y of each touch.
    using Places = std::vector<std::tuple<int, int, int>>;
    static Places Touches() {
        Places places;
        for (const Touch& touch : Input::Get().Touches())
            places.emplace_back(touch.id, int(touch.position.x), int(touch.position.y));
        return places;
    }

    Display display{{1000, 2000}, "Window"};
    WindowEvents windowEvents{display};
};

TEST_F(WindowTest, MouseSimulatesOneTouchOrThreeWhileAltIsHeld) {
    Frame({Mouse(SDL_MOUSEBUTTONDOWN, 100, 300, SDL_BUTTON_RIGHT)});
    EXPECT_EQ(Touches(), Places());
    Frame({Mouse(SDL_MOUSEBUTTONDOWN, 100, 300)});
    EXPECT_EQ(Touches(), (Places{{0, 100, 1400}}));
    Frame({Mouse(SDL_MOUSEMOTION, 150, 400)});
    EXPECT_EQ(Touches(), (Places{{0, 200, 1200}}));
    Frame({Mouse(SDL_MOUSEBUTTONUP, 150, 400)});
    Frame();
    EXPECT_EQ(Touches(), Places());

    SDL_SetModState(KMOD_LALT);
    Frame({Mouse(SDL_MOUSEBUTTONDOWN, 100, 300)});
    EXPECT_EQ(Touches(), (Places{{0, 100, 1400}, {1, 160, 1400}, {2, 220, 1400}}));
    SDL_SetModState(KMOD_NONE);
    Frame({Mouse(SDL_MOUSEBUTTONUP, 100, 300)});
    Frame();
    EXPECT_EQ(Touches(), Places()) << "all touches end even if Alt is released first";
}

TEST_F(WindowTest, CursorHidesDuringAGameWhileTheMouseRests) {
    Clock::Get().SetManual(true);
    const auto isVisibleAfter = [&](double seconds) {
        Clock::Get().Advance(seconds);
        windowEvents.ProcessEvents();
        return SDL_ShowCursor(SDL_QUERY) == SDL_ENABLE;
    };
    EXPECT_TRUE(isVisibleAfter(10)) << "in the menus";
    Phone::Get().keepAwake = true;
    Frame({Mouse(SDL_MOUSEMOTION, 100, 300)});
    EXPECT_TRUE(isVisibleAfter(1));
    Frame({Press(SDLK_UP)});
    EXPECT_FALSE(isVisibleAfter(3)) << "the user holds an arrow key, not the mouse";
    Frame({Mouse(SDL_MOUSEMOTION, 101, 300)});
    EXPECT_TRUE(isVisibleAfter(0));
    EXPECT_FALSE(isVisibleAfter(4));
    Phone::Get().keepAwake = false;
    EXPECT_TRUE(isVisibleAfter(0)) << "after the game";
    Clock::Get().SetManual(false);
}

/// The system's finger ids are arbitrary. Each touch gets a small id, and keeps it while others begin and end.
TEST_F(WindowTest, EachFingerKeepsItsTouchId) {
    Frame({Finger(SDL_FINGERDOWN, 700, 0.25f, 0.25f)});
    Frame({Finger(SDL_FINGERDOWN, 42, 0.5f, 0.5f)});
    EXPECT_EQ(Touches(), (Places{{0, 200, 1500}, {1, 500, 1000}}));
    Frame({Finger(SDL_FINGERUP, 700, 0.25f, 0.25f), Finger(SDL_FINGERMOTION, 42, 0.75f, 0.5f)});
    Frame();
    EXPECT_EQ(Touches(), (Places{{1, 800, 1000}}));
    Frame({Finger(SDL_FINGERDOWN, 9, 0.5f, 0.5f), Finger(SDL_FINGERMOTION, 700, 0, 0)});
    EXPECT_EQ(Touches().size(), 2u);
    EXPECT_EQ(Input::Get().Touches().back().id, 0) << "the first touch's id is free again";
}

TEST_F(WindowTest, ForwardsKeysWheelAndText) {
    const std::pair<SDL_Keycode, Key> keys[] = {{SDLK_ESCAPE, Key::Back},   {SDLK_AC_BACK, Key::Back},
                                                {SDLK_RETURN, Key::Enter},  {SDLK_BACKSPACE, Key::Backspace},
                                                {SDLK_DELETE, Key::Delete}, {SDLK_UP, Key::Up},
                                                {SDLK_DOWN, Key::Down},     {SDLK_LEFT, Key::Left},
                                                {SDLK_RIGHT, Key::Right},   {SDLK_v, Key::V}};
    for (const auto& [code, key] : keys) {
        Frame({Press(code)});
        EXPECT_TRUE(Input::Get().WentDown(key)) << SDL_GetKeyName(code);
        SDL_Event up = Press(code);
        up.type = SDL_KEYUP;
        Frame({up});
        EXPECT_FALSE(Input::Get().IsDown(key)) << SDL_GetKeyName(code);
    }
    SDL_Event text = Of(SDL_TEXTINPUT);
    SDL_strlcpy(text.text.text, "ж", sizeof text.text.text);
    Frame({text});
    EXPECT_EQ(Input::Get().Text(), "ж");
    SDL_Event wheel = Of(SDL_MOUSEWHEEL);
    wheel.wheel.preciseY = -1.5f;
    Frame({wheel});
    EXPECT_EQ(Input::Get().Scroll().y, -1.5f);

    SDL_Event button = Of(SDL_JOYBUTTONDOWN);
    for (auto [number, key] : {std::pair(0, Key::JoystickButton0), {1, Key::JoystickButton1}}) {
        button.jbutton.button = uint8_t(number);
        Frame({button});
        EXPECT_TRUE(Input::Get().WentDown(key));
    }
}

TEST_F(WindowTest, ShortcutsWorkOnNonLatinKeyboards) {
    const struct {
        const char* typed; // the key's text, which non-Latin keyboards send even while Ctrl is held
        SDL_Keycode code;
        SDL_Scancode place;
        std::optional<Key> key;
    } cases[] = {{"м", 0x43c, SDL_SCANCODE_V, Key::V}, // Russian keyboard
                 {"α", 0x3b1, SDL_SCANCODE_A, Key::A}, // Greek keyboard
                 {"q", SDLK_q, SDL_SCANCODE_A, {}}, // French keyboard
                 {"ö", 0xf6, SDL_SCANCODE_X, {}}}; // Turkish F keyboard
    for (const auto& each : cases)
        // Some remote desktops report AltGr as Ctrl and AltGr together. A key that is pressed with both must type text.
        for (int held : {int(KMOD_LCTRL), int(KMOD_NONE), KMOD_LCTRL | KMOD_RALT}) {
            SDL_Event key = Press(each.code), text = Of(SDL_TEXTINPUT);
            key.key.keysym.scancode = each.place;
            key.key.keysym.mod = uint16_t(held);
            SDL_strlcpy(text.text.text, each.typed, sizeof text.text.text);
            Frame({key, text});
            for (Key command : {Key::A, Key::C, Key::V, Key::X})
                EXPECT_EQ(Input::Get().WentDown(command), command == each.key) << each.typed;
            EXPECT_EQ(Input::Get().Text(), held == KMOD_LCTRL ? "" : each.typed);
            key.type = SDL_KEYUP;
            Frame({key});
        }
}

TEST_F(WindowTest, MinimisingOrHidingPausesTheApplication) {
    auto& phone = Phone::Get();
    for (auto [change, pauses] : {std::pair(SDL_WINDOWEVENT_MINIMIZED, true),
                                  {SDL_WINDOWEVENT_RESTORED, false},
                                  {SDL_WINDOWEVENT_HIDDEN, true},
                                  {SDL_WINDOWEVENT_MOVED, true},
                                  {SDL_WINDOWEVENT_SHOWN, false}}) {
        Frame({Change(change)});
        EXPECT_EQ(phone.IsPaused(), pauses) << int(change);
    }
    std::vector<bool> focus;
    const Callback<bool> listener([&](bool has) { focus.push_back(has); });
    phone.onFocusChanged.Add(listener);
    Frame({Change(SDL_WINDOWEVENT_FOCUS_LOST), Change(SDL_WINDOWEVENT_FOCUS_GAINED)});
    phone.onFocusChanged.Remove(listener);
    EXPECT_EQ(focus, (std::vector{false, true}));
}

/// A laptop may wake up before the user returns and unlocks the screen. The application must stay paused until then.
TEST_F(WindowTest, StaysPausedAfterSystemSleepUntilInput) {
    auto& phone = Phone::Get();
    double slept = Clock::TotalMachineSleepSeconds() + 0.5;
    windowEvents.HandleMachineSleep(slept);
    EXPECT_FALSE(phone.IsPaused());
    for (const SDL_Event& sign : {Mouse(SDL_MOUSEMOTION, 100, 300), Press(SDLK_SPACE), Finger(SDL_FINGERDOWN, 1, 0, 0),
                                  Change(SDL_WINDOWEVENT_FOCUS_GAINED)}) {
        windowEvents.HandleMachineSleep(slept += 3600);
        Frame({Change(SDL_WINDOWEVENT_EXPOSED)});
        windowEvents.HandleMachineSleep(slept);
        EXPECT_TRUE(phone.IsPaused());
        Frame({sign});
        EXPECT_FALSE(phone.IsPaused()) << sign.type;
    }
}

/// The user returns to a game that has paused itself, and must see why it doesn't move.
TEST_F(WindowTest, DrawsThePausedGameAfterSystemSleep) {
    auto& camera = World::Get().AddEmptyScene("test").Add("camera").Add<Camera>();
    World::Get().RunFrame();
    const Callback<bool> showPause([&](bool isPaused) { camera.background = Color(0, isPaused, 0, 1); });
    Phone::Get().onPausedChanged.Add(showPause);
    windowEvents.HandleMachineSleep(Clock::TotalMachineSleepSeconds() + 3600);
    Phone::Get().onPausedChanged.Remove(showPause);
    EXPECT_EQ(display.Read().At(0, 0), Picture::Pixel(0, 255, 0, 255));
    World::Get().UnloadAll();
}

/// Users lock the screen when they leave. If the game kept running, their absence would count as training time.
TEST_F(WindowTest, LockingTheScreenPausesTheApplication) {
    auto& phone = Phone::Get();
    for (const bool locked : {true, false}) {
        windowEvents.HandleScreenLock(locked);
        EXPECT_EQ(phone.IsPaused(), locked);
    }
    windowEvents.HandleScreenLock(true);
    Frame({Mouse(SDL_MOUSEMOTION, 100, 300)}); // an older event that arrives after the lock
    EXPECT_TRUE(phone.IsPaused());
    Frame({Press(SDLK_a)}); // the user is back, but the lock screen has crashed without reporting its end
    windowEvents.HandleScreenLock(true);
    EXPECT_FALSE(phone.IsPaused());
}

/// Some drivers lose the contents of GPU memory during system sleep. The window must then be redrawn when it becomes
/// visible, even if there is no input yet.
TEST_F(WindowTest, RedrawsAfterSystemSleep) {
    World::Get().AddEmptyScene("test").Add("camera").Add<Camera>().background = {0, 1, 0, 1};
    World::Get().RunFrame();
    std::array<GLuint, 100> lost;
    std::iota(lost.begin(), lost.end(), 1);
    glDeleteTextures(GLsizei(lost.size()), lost.data());
    windowEvents.HandleMachineSleep(Clock::TotalMachineSleepSeconds() + 3600);
    Frame({Change(SDL_WINDOWEVENT_EXPOSED)});
    EXPECT_EQ(display.Read().At(0, 0), Picture::Pixel(0, 255, 0, 255));
    World::Get().UnloadAll();
}

TEST_F(WindowTest, F2TurnsTheSimulatedVrViewerOnOrOff) {
    auto& phone = Phone::Get();
    Frame({Press(SDLK_F2), Press(SDLK_F2, true)});
    EXPECT_TRUE(phone.IsInVrViewer()) << "the repeated press of a held key is ignored";
    Frame({Press(SDLK_F2)});
    EXPECT_FALSE(phone.IsInVrViewer());
}

TEST_F(WindowTest, ClosingTheWindowEndsTheApplication) {
    Frame({Of(SDL_QUIT)});
    EXPECT_TRUE(Phone::Get().IsQuitting());
}
