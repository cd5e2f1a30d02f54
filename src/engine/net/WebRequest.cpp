#include "engine/net/WebRequest.h"

#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/core/Worker.h"
#include "engine/net/Network.h"
#include "engine/net/WebAddress.h"
#include "engine/net/WebThread.h"

#include <algorithm>
#include <map>

namespace engine {

namespace {

constexpr std::string_view SchemeEnd = "://";

std::optional<std::string> ReadShipped(const std::string& name) {
    const std::filesystem::path path(name);
    if (path.is_absolute() || std::ranges::find(path, std::filesystem::path("..")) != path.end())
        return std::nullopt;
    return TryReadText(AssetsFolder() / path);
}

struct Schemes {
    std::mutex mutex;
    std::map<std::string, WebSource> sources{{"app", ReadShipped}};

    /// Never destroyed, because worker threads may still send requests when the process ends.
    static Schemes& Get() {
        static auto* schemes = new Schemes;
        return *schemes;
    }
};

WebSource SourceOf(const std::string& address) {
    const std::lock_guard lock(Schemes::Get().mutex);
    const auto found = Schemes::Get().sources.find(ToLower(address.substr(0, address.find(SchemeEnd))));
    return found == Schemes::Get().sources.end() ? nullptr : found->second;
}

/// Waits as long as the simulated network needs for a response of this size. Throws if that exceeds the timeout.
void Receive(WebExchange& exchange, uint64_t size) {
    const double timeout = exchange.options.timeout, began = Clock::Get().Seconds();
    Network::Get().SimulateTransfer(size, [&](float part) {
        if (timeout > 0 && Clock::Get().Seconds() - began > timeout)
            throw std::runtime_error("timed out before the response was complete");
        exchange.progress = part;
        return !exchange.done;
    });
}

WebResult Answer(WebExchange& exchange, const WebSource& source) {
    if (Network::Get().State() == NetworkState::Off)
        throw NetworkError();
    const size_t start = exchange.address.find(SchemeEnd) + SchemeEnd.size();
    auto content = source(Unescaped(exchange.address.substr(start)));
    const bool wantsBody = content && !exchange.options.headOnly;
    if (wantsBody && content->size() > exchange.options.maxSize)
        return WebResult::TooLarge(exchange.options.maxSize);
    Receive(exchange, wantsBody ? content->size() : 0);
    if (!content)
        return {404, "", ""};
    if (!wantsBody || exchange.done)
        return {200, "", ""};
    if (exchange.options.saveTo.empty())
        return {200, "", std::move(*content)};
    WriteFile(exchange.options.saveTo, *content, Access::Private);
    return {200, "", ""};
}

} // namespace

WebRequest::WebRequest(std::string address, WebOptions options)
    : exchange(std::make_shared<WebExchange>(std::move(address), std::move(options))) {}

WebRequest& WebRequest::operator=(WebRequest&& other) {
    std::swap(exchange, other.exchange);
    return *this;
}

void WebRequest::Send() {
    if (exchange->sent.exchange(true))
        return;
    const WebSource source = SourceOf(exchange->address);
    if (!source)
        return WebThread::Get().Add(exchange);
    RunInBackground([exchange = exchange, source] {
        try {
            exchange->Finish(Answer(*exchange, source));
        } catch (...) {
            exchange->Finish({0, ErrorText(), ""});
        }
    });
}

void WebRequest::Abort() {
    if (exchange)
        exchange->Finish({0, "aborted", ""});
}

bool WebRequest::IsDone() const {
    return exchange->done;
}

float WebRequest::Progress() const {
    return IsDone() ? 1 : exchange->progress.load();
}

bool WebRequest::IsNetworkError() const {
    return IsDone() && !exchange->result.error.empty();
}

bool WebRequest::IsTooLarge() const {
    return IsDone() && exchange->result.isTooLarge;
}

bool WebRequest::IsHttpError() const {
    return IsDone() && exchange->result.code >= 400;
}

int WebRequest::ResponseCode() const {
    return IsDone() ? exchange->result.code : 0;
}

std::string WebRequest::Error() const {
    if (IsHttpError())
        return "HTTP status " + std::to_string(exchange->result.code);
    return IsDone() ? exchange->result.error : "";
}

std::span<const uint8_t> WebRequest::Bytes() const {
    const std::string_view text = Text();
    return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

std::string_view WebRequest::Text() const {
    return IsDone() ? std::string_view(exchange->result.body) : std::string_view();
}

const std::string& WebRequest::Address() const {
    return exchange->address;
}

void SetWebScheme(const std::string& scheme, WebSource source) {
    const std::lock_guard lock(Schemes::Get().mutex);
    Schemes::Get().sources[ToLower(scheme)] = std::move(source);
}

} // namespace engine
