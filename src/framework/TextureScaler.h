#pragma once

#include "engine/assets/Picture.h"

namespace framework {

class TextureScaler {
public:
    /// A new picture of that size; each pixel is sampled at its lower left corner.
    static engine::Picture ScaleTexture(const engine::Picture& source, int targetWidth, int targetHeight) {
        return source.Scaled(targetWidth, targetHeight);
    }
};

} // namespace framework
