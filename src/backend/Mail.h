#pragma once

#include <cstdint>
#include <string>

namespace backend {

enum class LinkPurpose : uint8_t { ConfirmAddress = 0, ResetPassword = 1 };

struct Mail {
    std::string to;
    LinkPurpose purpose = LinkPurpose::ConfirmAddress;
    std::string link; ///< can be used once, and expires
    bool isAccountLost = false; ///< the account was lost in a damaged database, and the link restores it
};

} // namespace backend
