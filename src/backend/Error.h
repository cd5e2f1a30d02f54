#pragma once

#include "engine/core/Callback.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <string>

namespace backend {

/// Why a call failed. The user sees the text with the key "backend_error_" and the number.
enum class ErrorCode : int32_t {
    None = 0,
    Cancelled = 1, ///< by a sign-out, by the user, or because the backend has ended
    Offline = 2,
    WrongCredentials = 3, ///< unknown address or wrong password; the user doesn't learn which
    EmailInUse = 4,
    InvalidEmail = 5,
    WeakPassword = 6,
    NotSignedIn = 7,
    NotAllowed = 8, ///< the path belongs to another user
    InvalidRequest = 9,
    TooLarge = 10,
    NotFound = 11,
    StorageFailed = 12, ///< a full disk, for example
    LinkExpired = 13, ///< or used before
    IdentityRefused = 14, ///< the identity provider's response is invalid
    NotConfigured = 15,
};
BOOST_DESCRIBE_ENUM(ErrorCode, None, Cancelled, Offline, WrongCredentials, EmailInUse, InvalidEmail, WeakPassword,
                    NotSignedIn, NotAllowed, InvalidRequest, TooLarge, NotFound, StorageFailed, LinkExpired,
                    IdentityRefused, NotConfigured)

/// The result of a call. The message is for the log and has no personal data or secrets.
struct Error {
    ErrorCode code = ErrorCode::None;
    std::string message;

    explicit operator bool() const { return code != ErrorCode::None; } ///< true if the call failed
};

/// Called exactly once for each call, on the main thread, after the call has returned.
using Done = engine::Callback<const Error&>;
/// The value is valid only if there is no error.
template <class T>
using Reply = engine::Callback<const Error&, const T&>;

} // namespace backend
