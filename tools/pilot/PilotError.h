#pragma once

#include <stdexcept>

namespace pilot {

/// Thrown if a line of a script fails. The text describes what was found instead.
class PilotError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

} // namespace pilot
