// SendMonitorEvent() has its own source file, because the X11 headers define other types named Window and Display.
#include "Monitor.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_syswm.h>
#include <X11/extensions/Xrandr.h>

void SendMonitorEvent(SDL_Window* window, bool isOn) {
    SDL_SysWMinfo desk;
    SDL_VERSION(&desk.version);
    SDL_GetWindowWMInfo(window, &desk);
    auto* display = desk.info.x11.display;
    int firstEvent = 0, firstError = 0;
    XRRQueryExtension(display, &firstEvent, &firstError);
    auto* screens = XRRGetScreenResourcesCurrent(display, DefaultRootWindow(display));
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
