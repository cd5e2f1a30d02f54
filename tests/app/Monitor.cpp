#include "Monitor.h"

#include <X11/extensions/Xrandr.h>

#include <algorithm>
#include <memory>
#include <span>

static auto Connect(const std::string& server) {
    return std::unique_ptr<Display, decltype(&XCloseDisplay)>(XOpenDisplay(server.c_str()), &XCloseDisplay);
}

void SwitchMonitor(const std::string& server, bool isOn) {
    const auto display = Connect(server);
    auto* all = XRRGetScreenResources(display.get(), DefaultRootWindow(display.get()));
    XRRSetCrtcConfig(display.get(), all, all->crtcs[0], CurrentTime, 0, 0, isOn ? all->modes[0].id : None, RR_Rotate_0,
                     all->outputs, isOn ? 1 : 0);
    XRRFreeScreenResources(all);
}

bool HasOpenWindow(const std::string& server) {
    const auto display = Connect(server);
    Window root = 0, parent = 0, *windows = nullptr;
    unsigned count = 0;
    XQueryTree(display.get(), DefaultRootWindow(display.get()), &root, &parent, &windows, &count);
    const bool isOpen = std::ranges::any_of(std::span(windows, count), [&](Window window) {
        XWindowAttributes state{};
        return XGetWindowAttributes(display.get(), window, &state) && state.map_state == IsViewable;
    });
    XFree(windows);
    return isOpen;
}
