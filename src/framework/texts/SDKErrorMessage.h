#pragma once

#include "framework/BackendException.h"
#include "records/ErrorBackendSDKModule.h"

#include <exception>
#include <optional>
#include <string>

namespace framework {

/// Error messages for failed backend calls.
class SDKErrorMessage {
public:
    /// Returns the text for the error's code. If there is none, returns the module's general error text with the code
    /// appended.
    static std::string GetBackendErrorMessage(std::exception_ptr exception, records::ErrorBackendSDKModule module);

    /// Returns the exception itself if it is a BackendException. Otherwise, searches up to three levels of nested
    /// exceptions for a BackendException. If none is found, returns one with code 0.
    static BackendException GetBackendException(std::exception_ptr exception);
    /// Returns the exception nested directly in `exception`, if it is a BackendException.
    static std::optional<BackendException> GetInnerBackendException(std::exception_ptr exception);
};

} // namespace framework
