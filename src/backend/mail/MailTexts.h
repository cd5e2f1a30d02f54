#pragma once

#include "backend/mail/Mail.h"

namespace backend {

struct MailText {
    std::string subject;
    std::string body;
};

/// Returns the subject and text of an e-mail. The text is in English and Russian, because the backend doesn't know the
/// user's language.
MailText TextFor(const Mail& mail);

} // namespace backend
