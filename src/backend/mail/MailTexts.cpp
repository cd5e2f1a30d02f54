#include "backend/mail/MailTexts.h"

#include "engine/core/Text.h"

namespace backend {

/// Explains how to open the link, because desktops don't know links that begin with "trainer://".
static constexpr const char* commandLineHint =
    "\r\n\r\nTo open the link, enter this in a terminal, in the application's folder:\r\n"
    "Чтобы открыть ссылку, введите это в терминале, в папке приложения:\r\n\r\nbuild/bin/mailbox '{}'\r\n";

MailText TextFor(const Mail& mail) {
    const auto withLink = [&](const std::string& text) {
        return engine::Replace(text + commandLineHint, "{}", mail.link);
    };
    if (mail.purpose == LinkPurpose::ConfirmAddress)
        return {"Trainer: confirm your address",
                withLink("Welcome to Trainer! This link confirms your address:\r\n\r\n{}\r\n\r\n"
                         "If you didn't register, please ignore this e-mail.\r\n\r\n"
                         "Добро пожаловать в Trainer! Эта ссылка подтверждает ваш адрес. "
                         "Если вы не регистрировались, не обращайте внимания на это письмо.")};
    return {"Trainer: choose a new password",
            withLink("With this link you can choose a new password for Trainer within an hour:\r\n\r\n{}\r\n\r\n"
                     "If you didn't ask for it, do nothing: your password stays as it is.\r\n\r\n"
                     "По этой ссылке в течение часа можно выбрать новый пароль для Trainer. "
                     "Если вы этого не просили, ничего не делайте: пароль останется прежним.")};
}

} // namespace backend
