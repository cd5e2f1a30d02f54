#pragma once

#include "engine/core/Callback.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <string>

namespace backend {

/// The reason why a call failed. The user sees the text with the key "backend_error_N", where N is the value of the
/// error code. If there is no such text, the user sees a general one with this number.
enum class ErrorCode : int32_t {
    None = 0,
    Cancelled = 1, ///< the user signed out or cancelled, or the backend was shut down
    Offline = 2,
    WrongCredentials = 3, ///< unknown e-mail address or wrong password; the backend doesn't reveal which
    EmailInUse = 4,
    InvalidEmail = 5,
    WeakPassword = 6,
    NotSignedIn = 7,
    NotAllowed = 8, ///< the user isn't allowed to access this record or file
    InvalidRequest = 9,
    TooLarge = 10,
    NotFound = 11, ///< also if a web server returns an HTTP error, or no JSON where it is expected
    StorageFailed = 12, ///< for example because the disk is full
    LinkExpired = 13, ///< the link has expired or was used before
    InvalidIdentity = 14, ///< the identity provider's response or token is invalid
    NotConfigured = 15,
    MailFailed = 16, ///< the mail server can't be reached or refuses the e-mail, or its settings are wrong
    NoAccounts = 17, ///< this backend has no accounts at all. The user may have one on another computer
};
BOOST_DESCRIBE_ENUM(ErrorCode, None, Cancelled, Offline, WrongCredentials, EmailInUse, InvalidEmail, WeakPassword,
                    NotSignedIn, NotAllowed, InvalidRequest, TooLarge, NotFound, StorageFailed, LinkExpired,
                    InvalidIdentity, NotConfigured, MailFailed, NoAccounts)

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
