#pragma once

#include "engine/render/Texture.h"

#include <boost/describe.hpp>

#include <vector>

namespace games::relax {

/// One picture, or two to compare.
struct FImageGameItem {
    engine::TextureRef Left, Right;

    BOOST_DESCRIBE_CLASS(FImageGameItem, (), (Left, Right), (), ())
};

/// The pictures of a level.
struct FImageGameItems {
    std::vector<FImageGameItem> item;

    BOOST_DESCRIBE_CLASS(FImageGameItems, (), (item), (), ())
};

} // namespace games::relax
