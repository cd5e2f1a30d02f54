#pragma once

#include "engine/assets/Picture.h"

namespace engine {

/// Turned as the camera was held. Where it is larger than that, the library shrinks it while it decodes, but not below.
/// Throws PictureError.
Picture DecodeJpeg(std::span<const uint8_t> bytes, int longerSide);

} // namespace engine
