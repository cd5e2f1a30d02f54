#pragma once

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace games::relax {

/// One picture, or two to compare: the files, which are only read while they show.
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
