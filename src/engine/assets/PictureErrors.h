#pragma once

#include "engine/assets/Picture.h"

namespace engine {

// Why a picture is refused that isn't damaged.

class PictureTooLarge : public PictureError {
public:
    using PictureError::PictureError;
};

class UnknownPictureKind : public PictureError {
public:
    using PictureError::PictureError;
};

} // namespace engine
