#pragma once

#include <boost/describe.hpp>

#include <string>
#include <utility>
#include <vector>

namespace records {

/// Serial numbers of the Sorel headbands that the application accepts. Ignored if `isEnabled` is false.
struct SorelWhiteList {
    bool isEnabled = false;
    std::vector<std::string> snList;

    SorelWhiteList() = default;
    explicit SorelWhiteList(std::vector<std::string> snList) : snList(std::move(snList)) {}
    SorelWhiteList(bool isEnabled, std::vector<std::string> snList) : isEnabled(isEnabled), snList(std::move(snList)) {}
};
BOOST_DESCRIBE_STRUCT(SorelWhiteList, (), (isEnabled, snList))

} // namespace records
