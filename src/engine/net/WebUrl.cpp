#include "engine/net/WebUrl.h"

#include <arpa/inet.h>
#include <curl/curl.h>

#include <memory>

namespace engine {

namespace {

std::string ReadPart(CURLU* url, CURLUPart part) {
    char* text = nullptr;
    if (curl_url_get(url, part, &text, 0) != CURLUE_OK)
        return "";
    std::string result = text;
    curl_free(text);
    return result;
}

bool IsLoopbackHost(const std::string& host) {
    in_addr address{};
    if (inet_pton(AF_INET, host.c_str(), &address) == 1)
        return ntohl(address.s_addr) >> 24 == 127;
    return host == "localhost" || host == "[::1]";
}

} // namespace

WebUrl WebUrl::Parse(const std::string& text) {
    const std::unique_ptr<CURLU, void (*)(CURLU*)> url(curl_url(), curl_url_cleanup);
    if (curl_url_set(url.get(), CURLUPART_URL, text.c_str(), CURLU_URLENCODE) != CURLUE_OK)
        return {text, "not a valid URL", false};
    WebUrl result{ReadPart(url.get(), CURLUPART_URL), "", false};
    const std::string scheme = ReadPart(url.get(), CURLUPART_SCHEME);
    result.secure = scheme == "https";
    result.isLocal = IsLoopbackHost(ReadPart(url.get(), CURLUPART_HOST));
    if (scheme == "http" && !result.isLocal)
        result.problem = "unencrypted URLs are allowed only for this machine";
    else if (scheme != "http" && scheme != "https")
        result.problem = "unknown scheme";
    return result;
}

std::string PercentEncode(const std::string& text) {
    char* escaped = curl_easy_escape(nullptr, text.c_str(), int(text.size()));
    std::string result(escaped ? escaped : "");
    curl_free(escaped);
    return result;
}

std::string PercentDecode(const std::string& text) {
    int length = 0;
    char* plain = curl_easy_unescape(nullptr, text.c_str(), int(text.size()), &length);
    if (!plain)
        return text;
    std::string result(plain, size_t(length));
    curl_free(plain);
    return result;
}

} // namespace engine
