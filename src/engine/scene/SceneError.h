#pragma once

#include <stdexcept>

namespace engine {

/// Thrown for an invalid scene file. The message contains the file, the line and the problem.
class SceneError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

} // namespace engine
