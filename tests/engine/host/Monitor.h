#pragma once

struct SDL_Window;

/// The window hears what X11 tells when the only monitor is switched on or off.
void SwitchMonitor(SDL_Window* window, bool isOn);
