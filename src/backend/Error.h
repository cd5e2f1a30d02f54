#pragma once

#include "engine/core/Callback.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <string>

namespace backend {

/// Why a call failed. The text for the user has the key "backend_error_N", where N is the number.
enum class ErrorCode : int32_t {
    None = 0,
    Cancelled = 1, ///< the user signed out or cancelled, or the backend was shut down
    Offline = 2,
    WrongCredentials = 3, ///< unknown address or wrong password; callers can't tell which
    EmailInUse = 4,
    InvalidEmail = 5,
    WeakPassword = 6,
    NotSignedIn = 7,
    NotAllowed = 8, ///< the path belongs to another user
    InvalidRequest = 9,
    TooLarge = 10,
    NotFound = 11,
    StorageFailed = 12, ///< for example because the disk is full
    LinkExpired = 13, ///< the link has expired or was used before
    IdentityRefused = 14, ///< the identity provider's response or token is invalid
    NotConfigured = 15,
};
BOOST_DESCRIBE_ENUM(ErrorCode, None, Cancelled, Offline, WrongCredentials, EmailInUse, InvalidEmail, WeakPassword,
                    NotSignedIn, NotAllowed, InvalidRequest, TooLarge, NotFound, StorageFailed, LinkExpired,
                    IdentityRefused, NotConfigured)

/// The result of a call. The message is for the log, and contains no personal data or secrets.
struct Error {
    ErrorCode code = ErrorCode::None;
    std::string message;

    explicit operator bool() const { return code != ErrorCode::None; } ///< true if the call failed
};

/// Callback for the result of a call. Called exactly once, on the main thread, and never before the call has returned.
using Done = engine::Callback<const Error&>;
/// Like Done, but also passes a value, which is valid only if there is no error.
template <class T>
using Reply = engine::Callback<const Error&, const T&>;

} // namespace backend
