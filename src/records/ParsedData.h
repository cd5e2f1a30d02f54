#pragma once

#include <boost/describe.hpp>

namespace records {

/// Base of the records that a game can be given as its configuration.
struct ParsedData {
    ParsedData() = default;
    ParsedData(const ParsedData&) = default;
    ParsedData& operator=(const ParsedData&) = default;
    virtual ~ParsedData() = default;

    BOOST_DESCRIBE_CLASS(ParsedData, (), (), (), ())
};

} // namespace records
