#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace records {

/// The backend operation that failed. The names are part of the text keys of error messages.
enum class ErrorBackendSDKModule : int32_t {
    BaseError = 0,
    AuthLogin = 1,
    AuthCreate = 2,
    DatabaseRead = 3,
    DatabaseWrite = 4,
};
BOOST_DESCRIBE_ENUM(ErrorBackendSDKModule, BaseError, AuthLogin, AuthCreate, DatabaseRead, DatabaseWrite)

} // namespace records
