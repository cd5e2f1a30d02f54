#pragma once

#include <cstdint>
#include <string>

namespace backend {

/// What the link in a mail is for.
enum class LinkPurpose : uint8_t { ConfirmAddress = 0, ResetPassword = 1 };

struct Mail {
    std::string to;
    LinkPurpose purpose = LinkPurpose::ConfirmAddress;
    std::string link; ///< works once, and not for ever
    bool isAccountLost = false; ///< to a damaged file: the link brings it back
};

} // namespace backend
