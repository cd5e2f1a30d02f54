#pragma once

#include "engine/assets/Picture.h"

namespace engine {

/// Thrown for a picture that has too many pixels or none, but may otherwise be valid.
class PictureTooLarge : public PictureError {
public:
    using PictureError::PictureError;
};

} // namespace engine
