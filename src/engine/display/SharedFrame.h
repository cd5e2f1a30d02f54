#pragma once

#include <glm/vec2.hpp>

#include <cstdint>
#include <memory>
#include <span>

struct SDL_Window;
struct xcb_connection_t;
struct _XDisplay;

namespace engine {

/// The pixels of a window, in memory that only this process and the X server can read. With software rendering, this is
/// much faster than SDL_GL_SwapWindow(), which sends all pixels through a socket. If the X server can't read the
/// memory, for example because it runs on another machine, the pixels are sent, too.
class SharedFrame {
public:
    /// `size` is the window's size in pixels.
    SharedFrame(SDL_Window* window, glm::ivec2 size);
    ~SharedFrame();
    SharedFrame(const SharedFrame&) = delete;

    glm::ivec2 Size() const { return size; }
    /// Waits until the X server has read the last frame, and returns the pixels, each as 0xffRRGGBB, row by row from
    /// the top. Returns an empty span if the desktop doesn't use X11 or has another pixel format.
    std::span<uint32_t> Pixels();
    void Show(); ///< copies the pixels to the window
    bool IsShared() const { return isShared; } ///< false if Show() sends the pixels

private:
    void Share(int file);
    bool Succeeds(unsigned request) const;
    void Send();

    glm::ivec2 size;
    std::span<uint32_t> pixels;
    bool isShared = false;
    _XDisplay* display = nullptr; ///< SDL's connection to the X server
    /// A connection of its own. If a program that forwards the connection can't forward a file, it may close it.
    std::unique_ptr<xcb_connection_t, void (*)(xcb_connection_t*)> connection;
    uint32_t window = 0, graphics = 0, memory = 0; ///< ids of the window, a graphics context and the shared memory
    uint8_t depth = 0; ///< the window's colour depth: 24 bits, or 32 with transparency
    unsigned lastShow = 0; ///< sequence number of the last request to copy the pixels, or 0
};

} // namespace engine
