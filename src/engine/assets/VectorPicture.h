#pragma once

#include "engine/assets/Picture.h"

#include <string_view>

namespace engine {

/// Draws an SVG with `scale` pixels per SVG unit. References to other files are ignored. Throws PictureError if the SVG
/// is invalid, has no size or is too large.
Picture DrawSvg(std::string_view svg, float scale = 1);

} // namespace engine
