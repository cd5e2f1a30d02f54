#pragma once

#include <cstdint>
#include <string>

namespace backend {

enum class LinkPurpose : uint8_t { ConfirmAddress = 0, ResetPassword = 1 };

struct Mail {
    std::string to;
    LinkPurpose purpose = LinkPurpose::ConfirmAddress;
    std::string link; ///< can be used once, and expires
};

} // namespace backend
