#include "framework/texts/SDKErrorMessage.h"

#include "engine/core/EnumNames.h"
#include "framework/texts/SLocalizationManager.h"

namespace framework {

namespace {

const std::string keyPrefix = "backend_error_";

std::optional<BackendException> AsBackendException(const std::exception_ptr& exception) {
    if (!exception)
        return std::nullopt;
    try {
        std::rethrow_exception(exception);
    } catch (const BackendException& found) {
        return found;
    } catch (...) {
        return std::nullopt;
    }
}

std::exception_ptr InnerException(const std::exception_ptr& exception) {
    if (!exception)
        return nullptr;
    try {
        std::rethrow_exception(exception);
    } catch (const std::nested_exception& outer) {
        return outer.nested_ptr();
    } catch (...) {
        return nullptr;
    }
}

} // namespace

std::string SDKErrorMessage::GetBackendErrorMessage(std::exception_ptr exception,
                                                    records::ErrorBackendSDKModule module) {
    const auto& texts = SLocalizationManager::Instance();
    const std::string code = std::to_string(GetBackendException(std::move(exception)).ErrorCode);
    if (texts.ContainsStringKey(keyPrefix + code))
        return texts.GetString(keyPrefix + code);
    return texts.GetString(keyPrefix + engine::EnumName(module)) + " (" + code + ")";
}

BackendException SDKErrorMessage::GetBackendException(std::exception_ptr exception) {
    for (int depth = 0; depth <= 3; ++depth) {
        if (const auto found = AsBackendException(exception))
            return *found;
        exception = InnerException(exception);
    }
    return BackendException(0);
}

std::optional<BackendException> SDKErrorMessage::GetInnerBackendException(std::exception_ptr exception) {
    return AsBackendException(InnerException(exception));
}

} // namespace framework
