#pragma once

struct SDL_Window;

/// Simulates switching the only monitor on or off, by sending the corresponding X11 event to the window.
void SendMonitorEvent(SDL_Window* window, bool isOn);
