#include "engine/display/SharedFrame.h"

#include "engine/display/DisplayServer.h"

#include <sys/mman.h>
#include <unistd.h>
#include <X11/Xlib.h>
#include <xcb/shm.h>

#include <cstdlib>

namespace engine {

SharedFrame::SharedFrame(SDL_Window* sdlWindow, glm::ivec2 size) : size(size), connection(nullptr, xcb_disconnect) {
    const auto x11 = GetX11Window(sdlWindow);
    XWindowAttributes look;
    if (!x11 || !XGetWindowAttributes(x11->display, x11->window, &look) || look.visual->red_mask != 0xff0000 ||
        look.visual->blue_mask != 0xff)
        return;
    display = x11->display;
    window = uint32_t(x11->window);
    depth = uint8_t(look.depth);

    const bool isLocal = *DisplayString(display) == ':'; // otherwise, there is a machine's name before the colon
    const size_t count = size_t(size.x) * size_t(size.y), bytes = count * sizeof(uint32_t);
    const int file = memfd_create("frame", MFD_CLOEXEC);
    void* start = ftruncate(file, off_t(bytes)) == 0 ? mmap(nullptr, bytes, PROT_READ | PROT_WRITE, MAP_SHARED, file, 0)
                                                     : MAP_FAILED;
    if (start != MAP_FAILED)
        pixels = {static_cast<uint32_t*>(start), count};
    if (isLocal && !pixels.empty())
        Share(file);
    else
        close(file);
}

SharedFrame::~SharedFrame() {
    if (!pixels.empty())
        munmap(pixels.data(), pixels.size_bytes());
}

/// Asks the X server to map the file, and closes it.
void SharedFrame::Share(int file) {
    connection.reset(xcb_connect(DisplayString(display), nullptr));
    graphics = xcb_generate_id(connection.get());
    xcb_create_gc(connection.get(), graphics, window, 0, nullptr);
    memory = xcb_generate_id(connection.get());
    isShared = Succeeds(xcb_shm_attach_fd_checked(connection.get(), memory, file, true).sequence);
}

/// Waits until the X server has handled the request. Returns false if the request failed or the connection is lost.
bool SharedFrame::Succeeds(unsigned request) const {
    auto* error = xcb_request_check(connection.get(), {request});
    std::free(error);
    return !error && !xcb_connection_has_error(connection.get());
}

std::span<uint32_t> SharedFrame::Pixels() {
    isShared = isShared && Succeeds(lastShow);
    return pixels;
}

void SharedFrame::Show() {
    if (!isShared)
        return Send();
    const auto width = uint16_t(size.x), height = uint16_t(size.y);
    const auto show = xcb_shm_put_image_checked(connection.get(), window, graphics, width, height, 0, 0, width, height,
                                                0, 0, depth, XCB_IMAGE_FORMAT_Z_PIXMAP, false, memory, 0);
    lastShow = show.sequence;
    xcb_flush(connection.get());
}

/// Sends the pixels through SDL's connection. OpenGL would do this too, but on Debian 13, it then shows nothing if the
/// X server runs on another machine.
void SharedFrame::Send() {
    XImage image{};
    image.width = size.x;
    image.height = size.y;
    image.format = ZPixmap;
    image.data = reinterpret_cast<char*>(pixels.data());
    image.byte_order = LSBFirst;
    image.bitmap_unit = image.bitmap_pad = image.bits_per_pixel = 32;
    image.depth = depth;
    image.bytes_per_line = size.x * int(sizeof(uint32_t));
    XInitImage(&image);
    const GC context = XCreateGC(display, window, 0, nullptr);
    XPutImage(display, window, context, &image, 0, 0, 0, 0, unsigned(size.x), unsigned(size.y));
    XFreeGC(display, context);
    XFlush(display);
}

} // namespace engine
