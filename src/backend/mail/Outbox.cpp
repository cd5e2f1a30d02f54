#include "backend/mail/Outbox.h"

#include "backend/common/Failure.h"
#include "backend/common/RunInBackground.h"
#include "backend/common/Secrets.h"
#include "backend/mail/MailTexts.h"
#include "engine/core/Clock.h"
#include "engine/core/DateTime.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/net/WebUrl.h"

#include <curl/curl.h>

#include <algorithm>

namespace backend {

namespace {

constexpr const char* defaultSender = "trainer@localhost";

/// Each e-mail that is being sent or stored holds a copy of this pointer.
const auto sendingMark = std::make_shared<bool>();

std::string ComposeMail(const Mail& mail, const std::string& sender) {
    const MailText text = TextFor(mail);
    const auto now = engine::DateTime::FromUnixMs(engine::Clock::Get().UnixMilliseconds());
    // Large providers refuse e-mails without a Message-ID.
    const std::string messageId = Secrets::NewToken() + "@" + sender.substr(sender.find('@') + 1);
    return "Date: " + now.Format("ddd, dd MMM yyyy HH:mm:ss", engine::Culture::Invariant()) + " +0000\r\n" +
           "Message-ID: <" + messageId + ">\r\nFrom: " + sender + "\r\nTo: " + mail.to +
           "\r\nSubject: " + text.subject + "\r\nMIME-Version: 1.0\r\n" +
           "Content-Type: text/plain; charset=utf-8\r\nContent-Transfer-Encoding: 8bit\r\n\r\n" + text.body;
}

size_t CurlReadCallback(char* buffer, size_t size, size_t count, void* text) {
    auto& left = *static_cast<std::string_view*>(text);
    const size_t taken = left.copy(buffer, size * count);
    left.remove_prefix(taken);
    return taken;
}

void SendThrough(const MailServer& server, const std::string& to, std::string_view text) {
    const std::unique_ptr<CURL, void (*)(CURL*)> curl(curl_easy_init(), curl_easy_cleanup);
    const std::unique_ptr<curl_slist, void (*)(curl_slist*)> recipients(curl_slist_append(nullptr, to.c_str()),
                                                                        curl_slist_free_all);
    // Requires encryption and a valid certificate, because the e-mails contain links that give access to an account. A
    // server on this machine needs neither, and certificates are rarely valid for "localhost".
    const bool isLocal = engine::WebUrl::Parse(server.address).isLocal;
    curl_easy_setopt(curl.get(), CURLOPT_URL, server.address.c_str());
    curl_easy_setopt(curl.get(), CURLOPT_PROXY, isLocal ? "" : nullptr);
    curl_easy_setopt(curl.get(), CURLOPT_PROTOCOLS_STR, "smtp,smtps");
    curl_easy_setopt(curl.get(), CURLOPT_USE_SSL, isLocal ? CURLUSESSL_TRY : CURLUSESSL_ALL);
    curl_easy_setopt(curl.get(), CURLOPT_SSL_VERIFYPEER, isLocal ? 0L : 1L);
    curl_easy_setopt(curl.get(), CURLOPT_SSL_VERIFYHOST, isLocal ? 0L : 2L);
    curl_easy_setopt(curl.get(), CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl.get(), CURLOPT_TIMEOUT, 60L);
    if (!server.user.empty()) {
        curl_easy_setopt(curl.get(), CURLOPT_USERNAME, server.user.c_str());
        curl_easy_setopt(curl.get(), CURLOPT_PASSWORD, server.password.c_str());
    }
    curl_easy_setopt(curl.get(), CURLOPT_MAIL_FROM, server.sender.c_str());
    curl_easy_setopt(curl.get(), CURLOPT_MAIL_RCPT, recipients.get());
    curl_easy_setopt(curl.get(), CURLOPT_UPLOAD, 1L);
    curl_easy_setopt(curl.get(), CURLOPT_READFUNCTION, CurlReadCallback);
    curl_easy_setopt(curl.get(), CURLOPT_READDATA, &text);
    char reason[CURL_ERROR_SIZE] = "";
    curl_easy_setopt(curl.get(), CURLOPT_ERRORBUFFER, reason);
    if (const CURLcode result = curl_easy_perform(curl.get()); result != CURLE_OK)
        throw Failure(ErrorCode::MailFailed, std::string("the mail server in mail.json can't be used: ") +
                                                 (*reason ? reason : curl_easy_strerror(result)));
}

} // namespace

MailServer Outbox::Server() const {
    MailServer server;
    try {
        if (const auto text = engine::TryReadText(folder / "mail.json"))
            server = engine::ParseJson<MailServer>(*text);
    } catch (const engine::JsonError& error) {
        throw Failure(ErrorCode::MailFailed, std::string("mail.json can't be read: ") + error.what());
    }
    if (server.sender.empty())
        server.sender = defaultSender;
    return server;
}

void Outbox::Send(const Mail& mail, Done done) const {
    const auto send = [outbox = *this, mail, mark = sendingMark] {
        try {
            outbox.SendNow(mail);
        } catch (...) { // print the reason here, because `done` isn't called while the application ends
            engine::Log::Fault("[Backend] can't send an e-mail: " + engine::ErrorText());
            throw;
        }
    };
    RunInBackground(send, std::move(done));
}

bool Outbox::IsSending() {
    return sendingMark.use_count() > 1;
}

void Outbox::SendNow(const Mail& mail) const {
    const MailServer server = Server();
    const std::string text = ComposeMail(mail, server.sender);
    if (!server.address.empty())
        return SendThrough(server, mail.to, text);
    const std::string name = std::to_string(engine::Clock::Get().UnixMilliseconds()) + "-" + Secrets::NewToken();
    engine::WriteFile(MailFolder() / (name.substr(0, 22) + ".eml"), text, engine::Access::Private);
}

std::vector<std::filesystem::path> Outbox::Mails() const {
    std::vector<std::filesystem::path> mails;
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(MailFolder(), error))
        if (entry.path().extension() == ".eml")
            mails.push_back(entry.path());
    std::ranges::sort(mails);
    return mails;
}

} // namespace backend
