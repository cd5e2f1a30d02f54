#pragma once

struct SDL_Window;

/// Sends the window the X11 event for its only monitor being switched on or off.
void SwitchMonitor(SDL_Window* window, bool isOn);
