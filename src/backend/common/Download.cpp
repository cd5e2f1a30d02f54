#include "backend/common/Download.h"

#include "backend/common/Failure.h"
#include "engine/net/WebRequest.h"

#include <chrono>
#include <thread>

namespace backend {

std::string Download(const std::string& url, const std::string& form, std::stop_token stop) {
    engine::WebRequest request(url, {.timeout = 30, .maxSize = 1 << 20, .form = form});
    request.Send();
    while (!request.IsDone() && !stop.stop_requested())
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    if (request.IsHttpError()) // the message includes the response, which may say why the server refused the request
        throw Failure(ErrorCode::NotFound, url + ": " + request.Error() +
                                               (form.empty() ? "" : " " + std::string(request.Text().substr(0, 300))));
    if (!request.IsSuccess())
        throw Failure(ErrorCode::Offline, request.Error());
    return std::string(request.Text());
}

engine::Json DownloadJson(const std::string& url, const std::string& form, std::stop_token stop) {
    const std::string text = Download(url, form, std::move(stop));
    try {
        if (engine::Json json = engine::ParseJsonText(text); json.is_object())
            return json;
    } catch (const engine::JsonError&) { // for example because the server returned a web page
    }
    throw Failure(ErrorCode::NotFound, url + " doesn't return a JSON object");
}

} // namespace backend
