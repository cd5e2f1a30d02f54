#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace records {

/// The backend operation that failed. Don't rename the enumerators, because their names are part of localization keys,
/// such as "backend_error_DatabaseRead".
enum class ErrorBackendSDKModule : int32_t {
    BaseError = 0,
    AuthLogin = 1,
    AuthCreate = 2,
    DatabaseRead = 3,
    DatabaseWrite = 4,
};
BOOST_DESCRIBE_ENUM(ErrorBackendSDKModule, BaseError, AuthLogin, AuthCreate, DatabaseRead, DatabaseWrite)

} // namespace records
