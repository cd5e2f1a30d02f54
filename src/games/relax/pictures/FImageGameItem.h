#pragma once

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace games::relax {

/// Asset names of one picture, or of two pictures to compare. The pictures are only loaded while they are shown.
struct FImageGameItem {
    std::string Left, Right;

    BOOST_DESCRIBE_CLASS(FImageGameItem, (), (Left, Right), (), ())
};

/// The pictures of a level.
struct FImageGameItems {
    std::vector<FImageGameItem> item;

    BOOST_DESCRIBE_CLASS(FImageGameItems, (), (item), (), ())
};

} // namespace games::relax
