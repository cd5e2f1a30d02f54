#pragma once

#include "engine/assets/Picture.h"

namespace engine {

/// The picture may be sound all the same.
class PictureTooLarge : public PictureError {
public:
    using PictureError::PictureError;
};

} // namespace engine
