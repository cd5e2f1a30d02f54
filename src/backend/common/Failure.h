#pragma once

#include "backend/interfaces/Error.h"

#include <stdexcept>

namespace backend {

/// Thrown inside the backend if a call fails. ErrorFromCurrentException() converts it to the Error that the caller
/// receives.
class Failure : public std::runtime_error {
public:
    Failure(ErrorCode code, const std::string& message) : std::runtime_error(message), code(code) {}

    ErrorCode code;
};

/// Thrown if a part of the database file can't be read.
class Damage : public Failure {
public:
    explicit Damage(const std::string& message) : Failure(ErrorCode::StorageFailed, message) {}
};

/// Returns the Error for the exception that is being handled. Call in a catch block.
Error ErrorFromCurrentException();

} // namespace backend
