#pragma once

#include "engine/assets/Picture.h"

#include <string_view>

namespace engine {

/// Draws an SVG with `scale` pixels per unit. The SVG can't load other files. Throws PictureError.
Picture DrawSvg(std::string_view svg, float scale = 1);

} // namespace engine
