#pragma once

#include "engine/render/PixelArea.h"

#include <vector>

struct SDL_Window;

/// Changes the monitors of the window's X server. The last one is the primary monitor. If `areas` is empty, the only
/// monitor is switched off and counts as unplugged.
void SetMonitors(SDL_Window* window, const std::vector<engine::PixelArea>& areas);
