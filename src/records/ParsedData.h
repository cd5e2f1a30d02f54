#pragma once

#include <boost/describe.hpp>

namespace records {

/// Base class of the records that configure a game.
struct ParsedData {
    ParsedData() = default;
    ParsedData(const ParsedData&) = default;
    ParsedData& operator=(const ParsedData&) = default;
    virtual ~ParsedData() = default;

    BOOST_DESCRIBE_CLASS(ParsedData, (), (), (), ())
};

} // namespace records
