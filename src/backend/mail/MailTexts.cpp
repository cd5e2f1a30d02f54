#include "backend/mail/MailTexts.h"

#include "engine/core/Text.h"

namespace backend {

/// Explains how to open the link from the command line, in case the desktop can't open trainer:// links.
static constexpr const char* commandLineLinkHint =
    "\r\n\r\nIf it doesn't open, enter this in the application's folder:\r\n"
    "Если ссылка не открывается, введите это в папке приложения:\r\n\r\nbuild/bin/mailbox '{}'\r\n";

MailText TextFor(const Mail& mail) {
    const auto withLink = [&](const std::string& text) {
        return engine::Replace(text + commandLineLinkHint, "{}", mail.link);
    };
    if (mail.purpose == LinkPurpose::ConfirmAddress)
        return {"Confirm your address", withLink("Welcome! This link confirms your address:\r\n\r\n{}\r\n\r\n"
                                                 "Добро пожаловать! Эта ссылка подтверждает ваш адрес.")};
    return {"Choose a new password",
            withLink("With this link you can choose a new password within an hour:\r\n\r\n{}\r\n\r\n"
                     "If you didn't ask for it, do nothing: your password stays as it is.\r\n\r\n"
                     "По этой ссылке в течение часа можно выбрать новый пароль. "
                     "Если вы этого не просили, ничего не делайте: пароль останется прежним.")};
}

} // namespace backend
