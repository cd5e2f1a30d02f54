#pragma once

#include "engine/assets/Picture.h"

namespace engine {

/// Decodes a JPEG and rotates it by its Exif orientation. A large image may be scaled down while decoding, but its
/// longer side keeps at least `minSide` pixels. Throws PictureError if the image is damaged or too large.
Picture DecodeJpeg(std::span<const uint8_t> bytes, int minSide);

} // namespace engine
