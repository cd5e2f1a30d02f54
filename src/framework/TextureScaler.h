#pragma once

#include "engine/assets/Picture.h"

namespace framework {

class TextureScaler {
public:
    /// Returns a copy of the picture, scaled to this size.
    static engine::Picture ScaleTexture(const engine::Picture& source, int targetWidth, int targetHeight) {
        return source.Scaled(targetWidth, targetHeight);
    }
};

} // namespace framework
