#pragma once

#include "engine/assets/Picture.h"

namespace engine {

/// Decodes a JPEG, rotated as the camera was held. A large image may be shrunk while decoding, but its longer side
/// stays at least `longerSide`. Throws PictureError.
Picture DecodeJpeg(std::span<const uint8_t> bytes, int longerSide);

} // namespace engine
