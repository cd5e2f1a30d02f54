#pragma once

#include <stdexcept>

namespace pilot {

/// Thrown when a line of a script fails. The text says what was there instead.
class PilotError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

} // namespace pilot
