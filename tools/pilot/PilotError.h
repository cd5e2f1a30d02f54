#pragma once

#include <stdexcept>

namespace pilot {

/// A line of the script that did not hold; the text says what was there instead.
class PilotError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

} // namespace pilot
