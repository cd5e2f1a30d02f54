#pragma once

#include "backend/Error.h"

#include <stdexcept>

namespace backend {

/// Ends a call of the backend. The caller gets it as an Error.
class Failure : public std::runtime_error {
public:
    Failure(ErrorCode code, const std::string& message) : std::runtime_error(message), code(code) {}

    ErrorCode code;
};

/// Some part of the database file can't be read.
class Damage : public Failure {
public:
    explicit Damage(const std::string& message) : Failure(ErrorCode::StorageFailed, message) {}
};

} // namespace backend
