// SetMonitors() has its own source file, because the X11 headers define other types named Window and Display.
#include "Monitor.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_syswm.h>
#include <X11/extensions/Xrandr.h>

#include <string>

void SetMonitors(SDL_Window* window, const std::vector<engine::PixelArea>& areas) {
    SDL_SysWMinfo desk;
    SDL_VERSION(&desk.version);
    SDL_GetWindowWMInfo(window, &desk);
    auto* display = desk.info.x11.display;
    const Window root = DefaultRootWindow(display);

    int count = 0;
    auto* before = XRRGetMonitors(display, root, False, &count);
    for (int i = 0; i < count; ++i)
        if (!before[i].automatic)
            XRRDeleteMonitor(display, root, before[i].name);
    XRRFreeMonitors(before);

    auto* screens = XRRGetScreenResourcesCurrent(display, root);
    const bool isOn = !areas.empty();
    XRRSetCrtcConfig(display, screens, screens->crtcs[0], CurrentTime, 0, 0, isOn ? screens->modes[0].id : None,
                     RR_Rotate_0, screens->outputs, isOn);
    for (const auto& area : areas) {
        auto* monitor = XRRAllocateMonitor(display, 1);
        monitor->name = XInternAtom(display, std::to_string(&area - areas.data()).c_str(), False);
        monitor->x = area.min.x;
        monitor->y = area.min.y;
        monitor->width = area.Size().x;
        monitor->height = area.Size().y;
        monitor->primary = &area == &areas.back();
        monitor->noutput = &area == areas.data();
        monitor->outputs[0] = screens->outputs[0];
        XRRSetMonitor(display, root, monitor);
        XRRFreeMonitors(monitor);
    }

    // Xvfb doesn't report its monitor as unplugged, so send the event here.
    int firstEvent = 0, firstError = 0;
    XRRQueryExtension(display, &firstEvent, &firstError);
    XEvent event{};
    auto& change = reinterpret_cast<XRROutputChangeNotifyEvent&>(event);
    change.type = firstEvent + RRNotify;
    change.display = display;
    change.subtype = RRNotify_OutputChange;
    change.output = screens->outputs[0];
    change.connection = isOn ? RR_Connected : RR_Disconnected;
    XRRFreeScreenResources(screens);
    XPutBackEvent(display, &event);
}
