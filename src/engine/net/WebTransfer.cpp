#include "engine/net/WebTransfer.h"

#include "engine/core/Files.h"
#include "engine/core/Guid.h"
#include "engine/core/Log.h"
#include "engine/net/Network.h"
#include "engine/net/WebUrl.h"

#include <algorithm>

namespace engine {

namespace {

constexpr int maxRedirects = 5;
// Minimum speed in bytes per second. A slower transfer counts as stalled. The limit is low because all files of a
// content release share a connection that may be slow.
constexpr long minSpeed = 10;

bool IsRedirect(long code) {
    return code == 301 || code == 302 || code == 303 || code == 307 || code == 308;
}

} // namespace

WebTransfer::WebTransfer(std::shared_ptr<WebRequestState> given)
    : state(std::move(given)), handle(curl_easy_init(), curl_easy_cleanup) {
    CURL* curl = handle.get();
    curl_easy_setopt(curl, CURLOPT_PRIVATE, this);
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 0L);
    curl_easy_setopt(curl, CURLOPT_SSL_VERIFYPEER, 1L);
    curl_easy_setopt(curl, CURLOPT_SSL_VERIFYHOST, 2L);
    curl_easy_setopt(curl, CURLOPT_NOBODY, state->options.headOnly ? 1L : 0L);
    if (!state->options.form.empty())
        curl_easy_setopt(curl, CURLOPT_COPYPOSTFIELDS, state->options.form.c_str());
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &OnData);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, &OnProgress);
    curl_easy_setopt(curl, CURLOPT_XFERINFODATA, this);
}

WebTransfer::~WebTransfer() {
    if (!temporaryFile.empty())
        Delete(temporaryFile);
}

bool WebTransfer::TryStart(const std::string& text) {
    const WebUrl url = WebUrl::Parse(text);
    if (!url.problem.empty() || (secure && !url.secure)) {
        Fail(text + ": " + (url.problem.empty() ? "refused the redirect to this unencrypted URL" : url.problem));
        return false;
    }
    if (Network::Get().State() == NetworkState::Off) {
        Fail(NetworkError().what());
        return false;
    }
    secure = url.secure;
    curl_easy_setopt(handle.get(), CURLOPT_URL, url.text.c_str());
    // An empty string turns the proxy off. Null selects the user's proxy, also after a redirect from this machine.
    curl_easy_setopt(handle.get(), CURLOPT_PROXY, url.isLocal ? "" : nullptr);
    SetSpeedAndTimeouts();
    return true;
}

void WebTransfer::SetSpeedAndTimeouts() {
    const WebOptions& options = state->options;
    const bool slow = Network::Get().State() == NetworkState::Slow;
    curl_easy_setopt(handle.get(), CURLOPT_MAX_RECV_SPEED_LARGE, curl_off_t(slow ? Network::slowBytesPerSecond : 0));
    curl_easy_setopt(handle.get(), CURLOPT_CONNECTTIMEOUT_MS, long(options.connectTimeout * 1000));
    curl_easy_setopt(handle.get(), CURLOPT_LOW_SPEED_LIMIT, minSpeed);
    curl_easy_setopt(handle.get(), CURLOPT_LOW_SPEED_TIME, options.stallTimeout);
    if (options.timeout <= 0)
        return;
    const std::chrono::duration<double> used = Time::now() - began;
    const long left = long((options.timeout - used.count()) * 1000);
    curl_easy_setopt(handle.get(), CURLOPT_TIMEOUT_MS, std::max(1L, left));
}

bool WebTransfer::TryRedirectOrComplete(CURLcode end) {
    if (end != CURLE_OK) {
        Fail(problem.empty() ? curl_easy_strerror(end) : problem);
        return false;
    }
    long code = 0;
    curl_easy_getinfo(handle.get(), CURLINFO_RESPONSE_CODE, &code);
    char* next = nullptr;
    curl_easy_getinfo(handle.get(), CURLINFO_REDIRECT_URL, &next);
    if (IsRedirect(code) && !next) {
        Fail(state->url + ": the server redirects the request, but names no URL");
        return false;
    }
    if (!IsRedirect(code) || !state->options.form.empty()) {
        Complete(int(code));
        return false;
    }
    if (++redirects > maxRedirects) {
        Fail(state->url + ": too many redirects");
        return false;
    }
    return TryStart(std::string(next));
}

size_t WebTransfer::OnData(const char* data, size_t size, size_t count, void* self) {
    auto& transfer = *static_cast<WebTransfer*>(self);
    try {
        return transfer.TryReceive({data, size * count}) ? size * count : CURL_WRITEFUNC_ERROR;
    } catch (...) {
        transfer.problem = ErrorText();
        return CURL_WRITEFUNC_ERROR;
    }
}

bool WebTransfer::TryReceive(std::string_view data) {
    long code = 0;
    curl_easy_getinfo(handle.get(), CURLINFO_RESPONSE_CODE, &code);
    if (IsRedirect(code))
        return true;
    size += data.size();
    // If the server replied with an error, report that error, not the size of the error page.
    if (size > state->options.maxSize) {
        state->Finish(code >= 400 ? WebResult{int(code), "", std::move(body)}
                                  : WebResult::TooLarge(state->options.maxSize));
        return false;
    }
    if (state->options.saveTo.empty() || code >= 400) {
        body += data;
        return true;
    }
    if (temporaryFile.empty()) {
        MakeFolder(state->options.saveTo.parent_path(), Access::Private);
        temporaryFile = state->options.saveTo.string() + "." + Guid::New().Text();
        output.open(temporaryFile, std::ios::binary);
    }
    output.write(data.data(), std::streamsize(data.size()));
    if (!output)
        problem = temporaryFile.string() + ": cannot be written";
    return problem.empty();
}

int WebTransfer::OnProgress(void* self, curl_off_t total, curl_off_t received, curl_off_t, curl_off_t) {
    auto& transfer = *static_cast<WebTransfer*>(self);
    if (total > 0)
        transfer.state->progress = float(double(received) / double(total));
    if (Network::Get().State() == NetworkState::Off)
        transfer.problem = NetworkError().what();
    return transfer.state->done || !transfer.problem.empty() ? 1 : 0;
}

void WebTransfer::Complete(int code) {
    if (!state->options.saveTo.empty() && !state->options.headOnly && code < 400 && !state->done) {
        try {
            SaveFile();
        } catch (...) {
            return Fail(ErrorText());
        }
    }
    state->Finish({code, "", std::move(body)});
}

void WebTransfer::SaveFile() {
    if (temporaryFile.empty())
        return WriteFile(state->options.saveTo, std::string_view(), Access::Private);
    output.close();
    if (!output)
        throw std::runtime_error(temporaryFile.string() + ": cannot be written");
    std::filesystem::rename(temporaryFile, state->options.saveTo);
}

void WebTransfer::Fail(const std::string& text) {
    state->Finish({0, text, ""});
}

} // namespace engine
