#pragma once

#include "framework/BackendException.h"
#include "records/ErrorBackendSDKModule.h"

#include <exception>
#include <optional>
#include <string>

namespace framework {

/// The texts by which users learn that the backend failed.
class SDKErrorMessage {
public:
    /// By the error's code; for a code without a text, that of the module with the code behind it.
    static std::string GetBackendErrorMessage(std::exception_ptr exception, records::ErrorBackendSDKModule module);

    /// The error itself or one of the three it came from; otherwise a new one with code 0.
    static BackendException GetBackendException(std::exception_ptr exception);
    /// What the error came from, if that is a backend's.
    static std::optional<BackendException> GetInnerBackendException(std::exception_ptr exception);
};

} // namespace framework
