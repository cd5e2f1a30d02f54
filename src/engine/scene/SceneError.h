#pragma once

#include <stdexcept>

namespace engine {

/// A scene file that can't be used; the text names the file, the line and what is wrong.
class SceneError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

} // namespace engine
