#pragma once

#include <stdexcept>

namespace pilot {

/// Thrown if a line of a script fails. The message says why.
class PilotError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

} // namespace pilot
