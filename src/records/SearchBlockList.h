#pragma once

#include <boost/describe.hpp>

#include <string>
#include <utility>
#include <vector>

namespace records {

/// Serial numbers of sensors that the application refuses to connect to. Applies only if `isEnabled` is true.
struct SearchBlockList {
    bool isEnabled = false;
    std::vector<std::string> snList;

    SearchBlockList() = default;
    explicit SearchBlockList(std::vector<std::string> snList) : snList(std::move(snList)) {}
    SearchBlockList(bool isEnabled, std::vector<std::string> snList)
        : isEnabled(isEnabled), snList(std::move(snList)) {}
};
BOOST_DESCRIBE_STRUCT(SearchBlockList, (), (isEnabled, snList))

} // namespace records
