#include "engine/net/WebRequest.h"

#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/core/Worker.h"
#include "engine/net/Network.h"
#include "engine/net/WebThread.h"
#include "engine/net/WebUrl.h"

#include <algorithm>
#include <map>

namespace engine {

namespace {

constexpr std::string_view schemeSeparator = "://";

std::optional<std::string> ReadShippedFile(const std::string& name) {
    const std::filesystem::path path(name);
    if (path.is_absolute() || std::ranges::find(path, std::filesystem::path("..")) != path.end())
        return std::nullopt;
    return TryReadText(AssetsFolder() / path);
}

struct SchemeRegistry {
    std::mutex mutex;
    std::map<std::string, WebSchemeHandler> handlers{{"app", ReadShippedFile}};

    /// Never destroyed, because worker threads may still send requests when the process ends.
    static SchemeRegistry& Get() {
        static auto* schemes = new SchemeRegistry;
        return *schemes;
    }
};

WebSchemeHandler FindSchemeHandler(const std::string& url) {
    const std::lock_guard lock(SchemeRegistry::Get().mutex);
    const auto found = SchemeRegistry::Get().handlers.find(ToLower(url.substr(0, url.find(schemeSeparator))));
    return found == SchemeRegistry::Get().handlers.end() ? nullptr : found->second;
}

/// Waits as long as the simulated network needs for a response of this size. Throws if that exceeds the timeout.
void SimulateDownload(WebRequestState& state, uint64_t size) {
    const double timeout = state.options.timeout, began = Clock::Get().Seconds();
    Network::Get().SimulateTransfer(size, [&](float fraction) {
        if (timeout > 0 && Clock::Get().Seconds() - began > timeout)
            throw std::runtime_error("timed out before the response was complete");
        state.progress = fraction;
        return !state.done;
    });
}

WebResult ServeRequest(WebRequestState& state, const WebSchemeHandler& handler) {
    if (Network::Get().State() == NetworkState::Off)
        throw NetworkError();
    const size_t start = state.url.find(schemeSeparator) + schemeSeparator.size();
    auto content = handler(PercentDecode(state.url.substr(start)));
    const bool wantsBody = content && !state.options.headOnly;
    if (wantsBody && content->size() > state.options.maxSize)
        return WebResult::TooLarge(state.options.maxSize);
    SimulateDownload(state, wantsBody ? content->size() : 0);
    if (!content)
        return {404, "", ""};
    if (!wantsBody || state.done)
        return {200, "", ""};
    if (state.options.saveTo.empty())
        return {200, "", std::move(*content)};
    WriteFile(state.options.saveTo, *content, Access::Private);
    return {200, "", ""};
}

} // namespace

WebRequest::WebRequest(std::string url, WebOptions options)
    : state(std::make_shared<WebRequestState>(std::move(url), std::move(options))) {}

WebRequest& WebRequest::operator=(WebRequest&& other) {
    std::swap(state, other.state);
    return *this;
}

void WebRequest::Send() {
    if (state->sent.exchange(true))
        return;
    const WebSchemeHandler handler = FindSchemeHandler(state->url);
    if (!handler)
        return WebThread::Get().Add(state);
    RunInBackground([state = state, handler] {
        try {
            state->Finish(ServeRequest(*state, handler));
        } catch (...) {
            state->Finish({0, ErrorText(), ""});
        }
    });
}

void WebRequest::Abort() {
    if (state)
        state->Finish({0, "aborted", ""});
}

bool WebRequest::IsDone() const {
    return state->done;
}

float WebRequest::Progress() const {
    return IsDone() ? 1 : state->progress.load();
}

bool WebRequest::IsNetworkError() const {
    return IsDone() && !state->result.error.empty();
}

bool WebRequest::IsTooLarge() const {
    return IsDone() && state->result.isTooLarge;
}

bool WebRequest::IsHttpError() const {
    return IsDone() && state->result.code >= 400;
}

int WebRequest::ResponseCode() const {
    return IsDone() ? state->result.code : 0;
}

std::string WebRequest::Error() const {
    if (IsHttpError())
        return "HTTP status " + std::to_string(state->result.code);
    return IsDone() ? state->result.error : "";
}

std::span<const uint8_t> WebRequest::Bytes() const {
    const std::string_view text = Text();
    return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

std::string_view WebRequest::Text() const {
    return IsDone() ? std::string_view(state->result.body) : std::string_view();
}

const std::string& WebRequest::Url() const {
    return state->url;
}

void RegisterWebScheme(const std::string& scheme, WebSchemeHandler handler) {
    const std::lock_guard lock(SchemeRegistry::Get().mutex);
    SchemeRegistry::Get().handlers[ToLower(scheme)] = std::move(handler);
}

} // namespace engine
