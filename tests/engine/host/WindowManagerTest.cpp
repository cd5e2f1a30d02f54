#include "Companion.h"
#include "Monitor.h"

#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/display/DisplayServer.h"
#include "engine/host/Input.h"
#include "engine/host/Phone.h"
#include "engine/host/WindowEvents.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>
#include <SDL2/SDL.h>
#include <xcb/xcb.h>

#include <cstdlib>

using namespace engine;

namespace {

using Place = std::array<uint32_t, 4>; ///< x, y, width and height, in pixels from the desktop's top left corner

constexpr Place desk{0, 0, 1280, 800}, leftHalf{0, 0, 640, 800};

/// Manages the only window of a hidden X server, like a real window manager. A normal window gets the size that it
/// requests. A maximised or tiled window can't change its size, and gets its previous size back when it is restored.
class WindowManager {
public:
    /// If `host` isn't empty, connects over TCP. `frame` contains the widths of the left and the top edge of the
    /// window's frame.
    explicit WindowManager(const char* size = "1280x800x24", const std::string& host = "", const Place& frame = {})
        : frame(frame),
          screen({"Xvfb", "-displayfd", "1", "-screen", "0", size, host.empty() ? "-nolisten" : "-listen", "tcp"}) {
        SetEnvironment("DISPLAY", host + ":" + screen.FirstLine());
        // Overrides a video driver that is set in the environment.
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "x11", SDL_HINT_OVERRIDE);

        connection = xcb_connect(nullptr, nullptr);
        root = xcb_setup_roots_iterator(xcb_get_setup(connection)).data->root;
        const uint32_t asked = XCB_EVENT_MASK_SUBSTRUCTURE_REDIRECT;
        std::free(xcb_request_check(connection,
                                    xcb_change_window_attributes_checked(connection, root, XCB_CW_EVENT_MASK, &asked)));
        answers = std::thread([this] {
            while (auto* event = xcb_wait_for_event(connection)) {
                Answer(*event);
                std::free(event);
            }
        });
    }
    ~WindowManager() {
        screen.End();
        answers.join();
        xcb_disconnect(connection);
        SetEnvironment("DISPLAY", {});
        SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    }

    /// Maximises or tiles the window to this position and size. If `place` is nullopt, restores the normal window.
    void Hold(std::optional<Place> place) {
        const std::lock_guard lock(mutex);
        held = place;
        Put(held.value_or(own));
    }

    /// Moves and resizes the window's content to this position and size, as the user does with the mouse.
    void Move(const Place& place) {
        const std::lock_guard lock(mutex);
        Put(own = place);
    }

    /// Returns the bounding box of all pixels of this colour, in pixels from the desktop's top left corner.
    Rect Find(uint32_t color) const {
        auto* picture = xcb_get_image_reply(
            connection,
            xcb_get_image(connection, XCB_IMAGE_FORMAT_Z_PIXMAP, root, 0, 0, uint16_t(desk[2]), uint16_t(desk[3]), ~0u),
            nullptr);
        const auto* pixel = reinterpret_cast<const uint32_t*>(xcb_get_image_data(picture));
        Rect found{{desk[2], desk[3]}, {0, 0}};
        for (uint32_t y = 0; y < desk[3]; ++y)
            for (uint32_t x = 0; x < desk[2]; ++x)
                if ((*pixel++ & 0xffffff) == color)
                    found = {glm::min(found.min, glm::vec2(x, y)), glm::max(found.max, glm::vec2(x + 1, y + 1))};
        std::free(picture);
        return found;
    }

    void SetDesktopColor(uint32_t color) const {
        xcb_change_window_attributes(connection, root, XCB_CW_BACK_PIXEL, &color);
        ClearWindow(root);
    }

    /// Clears the application's window, as the X server does when another window no longer covers it.
    void Uncover() const { ClearWindow(window); }

    void MoveMouse(glm::vec2 place) const {
        xcb_warp_pointer(connection, XCB_NONE, root, 0, 0, 0, 0, int16_t(place.x), int16_t(place.y));
        xcb_flush(connection);
    }

private:
    void ClearWindow(xcb_window_t each) const {
        xcb_clear_area(connection, false, each, 0, 0, 0, 0);
        xcb_flush(connection);
    }

    void Answer(const xcb_generic_event_t& event) {
        const std::lock_guard lock(mutex);
        if (event.response_type == XCB_MAP_REQUEST) {
            window = reinterpret_cast<const xcb_map_request_event_t&>(event).window;
            xcb_map_window(connection, window);
            xcb_flush(connection);
        } else if (event.response_type == XCB_CONFIGURE_REQUEST && !held) {
            const auto& wish = reinterpret_cast<const xcb_configure_request_event_t&>(event);
            const Place wished{uint32_t(wish.x), uint32_t(wish.y), wish.width, wish.height};
            const bool isNew = std::exchange(window, wish.window) != wish.window;
            const Place offset = IsGravityStatic() ? Place{1, 1} : frame; // Window Maker is off by one
            for (size_t i = 0; i < wished.size(); ++i)
                if (isNew || (wish.value_mask & (XCB_CONFIG_WINDOW_X << i)))
                    own[i] = wished[i] + offset[i];
            Put(own);
        }
    }

    /// Returns true if the application requests positions of the window's content, not of its frame.
    bool IsGravityStatic() const {
        constexpr uint32_t length = 18; // of the property, which ends with the gravity
        auto* reply = xcb_get_property_reply(
            connection,
            xcb_get_property(connection, false, window, XCB_ATOM_WM_NORMAL_HINTS, XCB_ATOM_WM_SIZE_HINTS, 0, length),
            nullptr);
        // The reply is null if the X server has ended.
        const bool isStatic =
            reply && reply->value_len == length &&
            static_cast<const uint32_t*>(xcb_get_property_value(reply))[length - 1] == XCB_GRAVITY_STATIC;
        std::free(reply);
        return isStatic;
    }

    void Put(const Place& place) {
        constexpr uint16_t all =
            XCB_CONFIG_WINDOW_X | XCB_CONFIG_WINDOW_Y | XCB_CONFIG_WINDOW_WIDTH | XCB_CONFIG_WINDOW_HEIGHT;
        xcb_configure_window(connection, window, all, place.data());
        xcb_flush(connection);
    }

    const Place frame;
    Companion screen;
    xcb_connection_t* connection = nullptr;
    xcb_window_t root = 0, window = 0;
    std::thread answers;
    std::mutex mutex; ///< guards the members below
    Place own{}; ///< position and size while the window isn't maximised or tiled
    std::optional<Place> held;
};

} // namespace

/// The simulated phone's screen fills a window of any size in both orientations, and mouse positions are mapped to it
/// correctly.
TEST(WindowManagerTest, ScreenFillsAnyWindowInBothOrientations) {
    constexpr uint32_t color = 0xff8000;
    constexpr Rect mark{{0.6f, 0.1f}, {0.9f, 0.3f}}; // fractions of the simulated screen's size
    std::vector<QuadVertex> quad;
    for (glm::vec2 corner : {mark.min, {mark.max.x, mark.min.y}, mark.max, {mark.min.x, mark.max.y}})
        quad.push_back({corner, {}, {255, 128, 0, 255}});
    const auto drawList = std::make_shared<DrawList>(DrawList{{{0, 0}, {1, 1}}, {{nullptr, {}, {}, 1}}, quad});

    WindowManager manager;
    Display display({1080, 1920}, "Phone");
    WindowEvents events(display);
    const auto frame = [&] {
        events.ProcessEvents();
        Input::Get().BeginFrame();
        display.GetCanvas().Draw(drawList);
        World::Get().Draw();
        display.Present();
    };
    frame();
    display.RequestFullRedraw(); // a window that is still being opened may lose its first frame

    // In this order, the window is never held in the phone's orientation at a new size. Otherwise, on a busy machine,
    // the application could remember this size as the user's choice.
    const struct {
        std::optional<Place> place;
        bool isTurned;
    } steps[] = {
        {{}, false},      {desk, false},     {desk, true}, {{}, true},
        {leftHalf, true}, {leftHalf, false}, {{}, false},  {{}, true},
    };
    for (const auto& step : steps) {
        manager.Hold(step.place);
        const glm::vec2 phone = step.isTurned ? glm::vec2(1920, 1080) : glm::vec2(1080, 1920);
        display.SetResolution(phone);
        const Place room = step.place.value_or(desk);
        float filled = 0; // fraction of the available width or height that the simulated screen fills
        glm::vec2 reached{0};
        const auto isRight = [&] {
            const Rect seen = manager.Find(color);
            const glm::vec2 parts = seen.Size() / mark.Size() / glm::vec2(room[2], room[3]);
            filled = std::max(parts.x, parts.y);
            manager.MoveMouse((seen.min + seen.max) / 2.f);
            reached = Input::Get().PointerPosition() / phone;
            return (step.place ? filled > 0.98f : filled > 0.8f && filled < 0.9f) &&
                   glm::distance(reached, (mark.min + mark.max) / 2.f) < 0.01f;
        };
        EXPECT_TRUE(Eventually(isRight, frame))
            << "step " << &step - steps << ": fills " << filled << ", mouse at " << reached.x << " " << reached.y;
    }
}

/// The screen is black when the phone rotates for a game. A white desktop must not flash through before the next frame.
/// Later, the light menus must not flash black when other windows move past.
TEST(WindowManagerTest, WindowIsBlackOnlyWhileItRotates) {
    WindowManager manager;
    manager.SetDesktopColor(0xffffff);
    Display display({1080, 1920}, "Phone");
    WindowEvents events(display);
    const auto frame = [&] {
        events.ProcessEvents();
        display.RequestFullRedraw();
        World::Get().Draw();
        display.Present();
    };
    const auto blackSize = [&] { return manager.Find(0).Size(); };
    ASSERT_TRUE(Eventually([&] { return blackSize() == glm::vec2(383, 680); }, frame));
    display.SetResolution({1920, 1080});
    EXPECT_TRUE(Eventually([&] { return blackSize() == glm::vec2(1088, 612); }, SDL_PumpEvents));

    World::Get().AddEmptyScene("test").Add("camera").Add<Camera>().background = {1, 1, 1, 1};
    const auto isWhite = [&] {
        manager.Uncover();
        return blackSize().x < 0;
    };
    EXPECT_TRUE(Eventually(isWhite, frame));
    World::Get().UnloadAll();
}

/// Logging out of the desktop stops the display server. The application must then quit as if its window had been
/// closed, so that the current training session is saved.
///
/// Runs in a separate process, because no window can be opened after the connection to the display server is lost.
TEST(WindowManagerTest, LosingTheDisplayServerEndsTheApplication) {
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    const auto logOut = [] {
        auto manager = std::make_unique<WindowManager>();
        auto display = std::make_unique<Display>(glm::ivec2(1080, 1920), "Phone");
        WindowEvents events(*display);
        const auto frame = [&] {
            events.ProcessEvents();
            display->RequestFullRedraw();
            World::Get().Draw();
            display->Present();
        };
        frame();
        manager.reset();
        const bool ends = Eventually([] { return Phone::Get().IsQuitting(); }, frame);
        display->SetResolution({1920, 1080}); // landscape, as in a game
        display.reset();
        std::exit(ends ? 0 : 1);
    };
    EXPECT_EXIT(logOut(), testing::ExitedWithCode(0), "");
}

/// The buttons at the bottom of the simulated phone's screen must stay visible when the monitors change, for example
/// when a tablet is rotated or a laptop is disconnected from its large monitor.
TEST(WindowManagerTest, WindowStaysOnAMonitor) {
    WindowManager manager;
    Display display({1080, 1920}, "Phone");
    WindowEvents events(display);
    const struct {
        std::vector<PixelArea> monitors;
        std::optional<PixelArea> moved; ///< where the user or the desktop puts the window
        PixelArea window; ///< expected area
        bool isMaximised = false;
    } steps[] = {
        // A monitor to the left was added.
        {{{{0, 0}, {400, 800}}, {{400, 0}, {1280, 800}}}, {}, {{448, 40}, {831, 720}}},
        // The left monitor was unplugged.
        {{{{0, 0}, {880, 400}}}, {}, {{344, 20}, {535, 360}}},
        // The remaining monitor was rotated.
        {{{{0, 0}, {400, 880}}}, {}, {{30, 92}, {370, 696}}},
        // It was switched off, so the desktop has shrunk the window.
        {{}, {{{0, 0}, {32, 58}}}, {{0, 0}, {32, 58}}},
        // Two other monitors were connected.
        {{{{0, 0}, {640, 400}}, {{640, 0}, {1280, 800}}}, {{{700, 0}, {732, 58}}}, {{768, 40}, {1151, 720}}},
        // The user has moved the window to the smaller one.
        {{{{0, 0}, {640, 400}}, {{640, 0}, {1280, 800}}}, {{{100, 0}, {483, 680}}}, {{224, 20}, {415, 360}}},
        // The user has moved the window to a new monitor.
        {{{{1280, 0}, {2560, 800}}, {{0, 0}, {1280, 800}}}, {{{1400, 0}, {1700, 533}}}, {{1400, 0}, {1700, 533}}},
        // The user has moved and resized the window, so that a third of it is on each monitor.
        {{{{1280, 0}, {2560, 800}}, {{0, 0}, {1280, 800}}}, {{{1130, 420}, {1430, 990}}}, {{1130, 420}, {1430, 990}}},
        // The new monitor was unplugged while the window was maximised.
        {{{{0, 0}, {1280, 800}}}, {}, {{0, 0}, {1280, 800}}, true},
        // The user has restored the window, and the desktop has put it back where the monitor was.
        {{{{0, 0}, {1280, 800}}}, {}, {{448, 40}, {831, 720}}},
        // The desktop has hidden the window, because the user has switched to another workspace.
        {{{{0, 0}, {1280, 800}}}, {{{-2560, 40}, {-2177, 720}}}, {{-2560, 40}, {-2177, 720}}},
    };
    for (const auto& step : steps) {
        manager.Hold(step.isMaximised ? std::optional(desk) : std::nullopt);
        SetMonitors(display.Window(), step.monitors);
        if (step.moved)
            TrySetWindowArea(display.Window(), *step.moved);
        PixelArea area;
        const auto frame = [&] {
            events.ProcessEvents();
            area = GetWindowArea(display.Window());
        };
        // Wait for two checks of the monitors, which are 500 ms apart. The second one may still move the window.
        const auto isRight = [&, later = SDL_GetTicks64() + 1200] {
            return SDL_GetTicks64() > later && area == step.window;
        };
        EXPECT_TRUE(Eventually(isRight, frame)) << "step " << &step - steps << ": " << area.min.x << " " << area.min.y
                                                << " " << area.max.x << " " << area.max.y;
    }
}

/// A user who has made room for a video call beside the window doesn't have to do so again for each game.
TEST(WindowManagerTest, WindowReturnsToItsPositionWhenThePhoneRotates) {
    WindowManager manager("1280x800x24", "", {5, 30});
    Display display({1080, 1920}, "Phone");
    WindowEvents events(display);
    const std::vector<PixelArea> two{{{1280, 0}, {2560, 800}}, {{0, 0}, {1280, 800}}}, small{{{0, 0}, {1200, 600}}};
    const struct {
        const std::vector<PixelArea>& monitors;
        bool isTurned;
        std::optional<Place> moved; ///< where the user puts the window
        Place window; ///< expected position and size
    } steps[] = {
        {two, false, {}, {453, 70, 383, 680}},
        {two, false, Place{700, 60, 300, 533}, {700, 60, 300, 533}},
        {two, true, {}, {101, 92, 1088, 612}},
        {two, true, Place{800, 100, 600, 338}, {800, 100, 600, 338}},
        {two, false, {}, {701, 61, 300, 533}},
        {two, true, {}, {801, 101, 600, 338}},
        {two, false, {}, {701, 61, 300, 533}},
        // The game appears on the monitor to which the user has moved the menus.
        {two, false, Place{1500, 60, 300, 533}, {1500, 60, 300, 533}},
        {two, true, {}, {1381, 92, 1088, 612}},
        // This monitor was unplugged, and the other one has changed its resolution.
        {small, true, {}, {151, 60, 907, 510}},
    };
    for (const auto& step : steps) {
        SetMonitors(display.Window(), step.monitors);
        display.SetResolution(step.isTurned ? glm::ivec2(1920, 1080) : glm::ivec2(1080, 1920));
        if (step.moved)
            manager.Move(*step.moved);
        PixelArea area;
        const auto frame = [&] {
            events.ProcessEvents();
            area = GetWindowArea(display.Window());
        };
        const glm::ivec2 corner(step.window[0], step.window[1]), size(step.window[2], step.window[3]);
        // Wait for two checks of the window, which are 500 ms apart.
        const auto isRight = [&, later = SDL_GetTicks64() + 1200] {
            return SDL_GetTicks64() > later && area == PixelArea{corner, corner + size};
        };
        EXPECT_TRUE(Eventually(isRight, frame)) << "step " << &step - steps << ": " << area.min.x << " " << area.min.y
                                                << " " << area.max.x << " " << area.max.y;
    }
}

TEST(WindowManagerTest, WindowOpensOnThePrimaryMonitor) {
    WindowManager manager;
    constexpr PixelArea primary{{640, 0}, {1280, 800}};
    SetMonitors(Display({1080, 1920}, "Phone").Window(), {{{0, 0}, {640, 800}}, primary});
    Display display({1080, 1920}, "Phone");
    PixelArea area;
    const auto frame = [&] {
        SDL_PumpEvents();
        area = GetWindowArea(display.Window());
    };
    EXPECT_TRUE(Eventually([&] { return area.Intersection(primary) == area; }, frame));
}

/// Many monitors count as unplugged while they are off. Changes to the window during this time must be visible when the
/// monitor is on again. Runs in a separate process, because SDL may crash.
TEST(WindowManagerTest, ApplicationSurvivesSwitchingOffTheOnlyMonitor) {
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    const auto play = [] {
        WindowManager manager;
        Display display({1080, 1920}, "Phone");
        WindowEvents events(display);
        const auto becomes = [&](auto isRight) {
            return Eventually(isRight, [&] {
                events.ProcessEvents();
                World::Get().Draw();
                display.Present();
            });
        };
        World::Get().AddEmptyScene("test").Add("camera").Add<Camera>().background = {1, 0, 1, 1};
        SetMonitors(display.Window(), {});
        becomes([later = SDL_GetTicks64() + 1000] { return SDL_GetTicks64() > later; });
        SDL_HideWindow(display.Window()); // as if the user minimised it
        display.SetResolution({1920, 1080});
        SDL_ShowWindow(display.Window());
        SetMonitors(display.Window(), {{{0, 0}, {1280, 800}}});
        const bool isRight = becomes([&] { return manager.Find(0xff00ff).Size() == glm::vec2(1088, 612); });
        World::Get().UnloadAll();
        std::exit(isRight ? 0 : 1);
    };
    EXPECT_EXIT(play(), testing::ExitedWithCode(0), "");
}

/// Without a GPU, frames reach the X server through shared memory, because that is fast. They must also be shown if
/// this isn't possible: over a network, and on monitors that use 30 bits per pixel.
TEST(WindowManagerTest, AnyXServerShowsFrames) {
    const struct {
        const char* size;
        const char* host;
        uint32_t color; ///< magenta, in the pixel format of the screen
        bool isMemoryShared;
    } servers[] = {
        {"1280x800x24", "", 0xff00ff, true},
        {"1280x800x24", "127.0.0.1", 0xff00ff, false},
        {"1280x800x30", "", 0x3ff003ff & 0xffffff, false},
    };
    for (const auto& server : servers) {
        SCOPED_TRACE(std::string(server.host) + " " + server.size);
        WindowManager manager(server.size, server.host);
        Display display({1080, 1920}, "Phone");
        World::Get().AddEmptyScene("test").Add("camera").Add<Camera>().background = {1, 0, 1, 1};
        const auto frame = [&] {
            display.RequestFullRedraw();
            World::Get().RunFrame();
            display.Present();
        };
        EXPECT_TRUE(Eventually([&] { return manager.Find(server.color).Size().x > 0; }, frame));
        EXPECT_EQ(SharedFrame(display.Window(), {1, 1}).IsShared(), server.isMemoryShared);
        World::Get().UnloadAll();
    }
}

/// A paused application shows its last frame again after each change of the window. For example, monitors may be
/// connected while the application is paused because the computer has slept.
TEST(WindowManagerTest, ResizedWindowStillShowsThePausedFrame) {
    WindowManager manager;
    Display display({1080, 1920}, "Phone");
    WindowEvents events(display);
    World::Get().AddEmptyScene("test").Add("camera").Add<Camera>().background = {1, 0, 1, 1};
    World::Get().Draw();
    for (const uint32_t height : {400, 500, 600}) {
        manager.Hold(Place{0, 0, 600, height});
        EXPECT_TRUE(Eventually([&] { return manager.Find(0xff00ff).Size().y == float(height); },
                               [&] {
                                   events.ProcessEvents();
                                   display.Present();
                               }))
            << height;
    }
    World::Get().UnloadAll();
}

/// Without a GPU, frames are drawn at their size in the window. In a small window, changed parts of the UI must replace
/// the old ones completely, and lines that are thinner than a pixel must stay visible.
TEST(WindowManagerTest, SmallWindowShowsAllPartsOfTheUi) {
    WindowManager manager;
    Display display({1080, 1920}, "Phone");
    const auto draw = [&](float left) {
        const auto drawList = std::make_shared<DrawList>(DrawList{{{0, 0}, {1, 1}}, {{nullptr, {}, {}, 2}}, {}});
        const auto addQuad = [&](glm::vec2 size, std::array<uint8_t, 4> color) {
            for (glm::vec2 corner : {glm::vec2(0, 0), {0, 1}, {1, 1}, {1, 0}})
                drawList->vertices.push_back({glm::vec2(left, 0.31f) + corner * size, corner, color});
        };
        constexpr float lineWidth = 2.f / 1080;
        addQuad({0.17f, 0.17f}, {255, 0, 255, 120});
        addQuad({lineWidth, 0.4f}, {0, 255, 0, 255});
        display.GetCanvas().Draw(drawList);
        World::Get().Draw();
        return display.Read();
    };
    for (const glm::ivec2 size : {glm::ivec2(383, 681), {217, 386}, {180, 320}}) {
        manager.Hold(Place{0, 0, uint32_t(size.x), uint32_t(size.y) + 100}); // leaves black borders
        glm::ivec2 drawn{0};
        const auto frame = [&] {
            SDL_PumpEvents();
            const Picture picture = draw(0.1f);
            drawn = {picture.Width(), picture.Height()};
        };
        ASSERT_TRUE(Eventually([&] { return drawn == size; }, frame)) << drawn.x << " x " << drawn.y;
        for (float left = 0.1f; left < 0.8f; left += 0.037f) {
            SCOPED_TRACE(std::to_string(size.x) + ": " + std::to_string(left));
            const Picture part = draw(left);
            display.RequestFullRedraw();
            EXPECT_TRUE(std::ranges::equal(part.Pixels(), draw(left).Pixels()));
            EXPECT_EQ(std::ranges::count(part.Block(0, size.y / 2, size.x, 1).Pixels(), Picture::Pixel(0, 255, 0, 255)),
                      1)
                << "the line";
        }
    }
}

/// Without a GPU, games would stutter in a large window. So scenes are drawn with fewer pixels and then enlarged, but
/// the UI stays sharp.
TEST(WindowManagerTest, OnlyScenesAreDrawnWithFewerPixels) {
    WindowManager manager;
    Display display({1920, 1080}, "Phone");
    auto& scene = World::Get().AddEmptyScene("test");
    scene.Add("camera").Add<Camera>().orthographic = true;
    auto& square = scene.Add("square");
    square.transform.SetLocalPosition({0, 0, 5});
    square.transform.SetLocalScale(glm::vec3(5));
    square.Add<MeshRenderer>().material = Material::Load("plain");
    square.Get<MeshRenderer>()->mesh = Mesh::Load("quad");
    std::vector<QuadVertex> quad; // covers the left half of the screen
    for (glm::vec2 corner : {glm::vec2(0, 0), {0, 1}, {0.5f, 1}, {0.5f, 0}})
        quad.push_back({corner, {}, {0, 0, 255, 255}});
    display.GetCanvas().Draw(std::make_shared<DrawList>(DrawList{{{0, 0}, {1, 1}}, {{nullptr, {}, {}, 1}}, quad}));
    World::Get().RunFrame();

    const Picture picture = display.Read();
    const int width = picture.Width(), y = picture.Height() / 2;
    EXPECT_GT(width, 1000) << "the window's width";
    int white = 0, soft = 0, blue = 0;
    for (int x = 0; x < width; ++x) {
        const auto pixel = picture.At(x, y);
        white += pixel.r == 255;
        soft += pixel.r > 0 && pixel.r < 255;
        blue += pixel.r == 0 && pixel.b == 255;
    }
    EXPECT_NEAR(white, picture.Height() / 4, 3);
    EXPECT_GT(soft, 0) << "the edge of the enlarged square";
    EXPECT_EQ(blue, width / 2);
    World::Get().UnloadAll();
}
