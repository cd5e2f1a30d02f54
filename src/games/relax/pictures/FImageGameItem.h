#pragma once

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace games::relax {

/// The file of one picture, or of two to compare. Files are only loaded while they are shown.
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
