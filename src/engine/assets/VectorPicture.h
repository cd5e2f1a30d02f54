#pragma once

#include "engine/assets/Picture.h"

#include <string_view>

namespace engine {

/// Draws an SVG picture with `scale` pixels to each of its units. It reaches no other file. Throws PictureError.
Picture DrawSvg(std::string_view svg, float scale = 1);

} // namespace engine
