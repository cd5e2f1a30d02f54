#pragma once

#include "engine/core/Callback.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <string>

namespace backend {

/// Why a call failed. The number picks the text that the person sees: "backend_error_" and the code.
enum class ErrorCode : int32_t {
    None = 0,
    Cancelled = 1, ///< the backend went away meanwhile
    Offline = 2,
    WrongCredentials = 3, ///< no such address, or another password: nobody learns which
    EmailInUse = 4,
    InvalidEmail = 5,
    WeakPassword = 6,
    NotSignedIn = 7,
    NotAllowed = 8, ///< the place belongs to somebody else
    InvalidRequest = 9,
    TooLarge = 10,
    NotFound = 11,
    StorageFailed = 12, ///< a full disk, for example
    LinkExpired = 13, ///< or used before
    IdentityRefused = 14, ///< an outside identity provider's answer doesn't hold
    NotConfigured = 15,
};
BOOST_DESCRIBE_ENUM(ErrorCode, None, Cancelled, Offline, WrongCredentials, EmailInUse, InvalidEmail, WeakPassword,
                    NotSignedIn, NotAllowed, InvalidRequest, TooLarge, NotFound, StorageFailed, LinkExpired,
                    IdentityRefused, NotConfigured)

/// How a call ended. The message is for the log: it holds nothing personal and no secret.
struct Error {
    ErrorCode code = ErrorCode::None;
    std::string message;

    explicit operator bool() const { return code != ErrorCode::None; } ///< true: it failed
};

/// Every call ends with exactly one answer, on the main thread, never inside the call.
using Done = engine::Callback<const Error&>;
/// The value means something only without an error.
template <class T>
using Reply = engine::Callback<const Error&, const T&>;

} // namespace backend
