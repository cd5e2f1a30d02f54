#include "framework/Utility.h"

#include "engine/core/Files.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/host/Desktop.h"
#include "engine/net/WebRequest.h"
#include "framework/ApplicationSettings.h"

#include <memory>

namespace framework {

namespace {

/// `words` is the text for the log: {0} is replaced with the path, {1} with the exception's message.
void RunAndLogErrors(std::string_view words, const std::filesystem::path& path, const std::function<void()>& work) {
    try {
        work();
    } catch (...) {
        engine::Log::Error(engine::Format(engine::Culture::Invariant(), words, path.string(), engine::ErrorText()));
    }
}

std::string WithoutByteOrderMark(std::string text) {
    return text.starts_with("\xEF\xBB\xBF") ? text.substr(3) : text;
}

constexpr std::string_view readError = "File: Error reading file from: '{0}' err msg: '{1}'";
constexpr std::string_view writeError = "File: Error writing to file at: '{0}' err msg: '{1}'";

} // namespace

bool Utility::ExistsFile(const Path& filePath) {
    bool exists = false;
    RunAndLogErrors("File: Error check file exists from: '{0}' err msg: '{1}'", filePath,
                    [&] { exists = std::filesystem::is_regular_file(filePath); });
    return exists;
}

std::string Utility::ReadFile(const Path& filePath) {
    std::string text;
    RunAndLogErrors(readError, filePath, [&] { text = WithoutByteOrderMark(engine::ReadText(filePath)); });
    return text;
}

std::vector<std::string> Utility::ReadFileLines(const Path& filePath) {
    const std::string text = engine::Replace(engine::Replace(ReadFile(filePath), "\r\n", "\n"), "\r", "\n");
    if (text.empty())
        return {};
    auto lines = engine::Split(text, "\n");
    if (lines.back().empty())
        lines.pop_back();
    return lines;
}

void Utility::WriteToFile(const Path& filePath, const std::string& content) {
    RunAndLogErrors(writeError, filePath, [&] { engine::WriteFile(filePath, content); });
}

void Utility::WriteToFile(const Path& filePath, const std::vector<std::string>& lines) {
    std::string content;
    for (const auto& line : lines)
        content += line + "\n";
    WriteToFile(filePath, content);
}

void Utility::WriteToFileBinary(const Path& filePath, std::span<const uint8_t> contents) {
    RunAndLogErrors(writeError, filePath, [&] { engine::WriteFile(filePath, contents); });
}

void Utility::DeleteFile(const Path& filePath) {
    RunAndLogErrors("File: Error deleting file by path: '{0}' err msg: '{1}'", filePath, [&] {
        if (std::filesystem::is_regular_file(filePath))
            std::filesystem::remove(filePath);
    });
}

void Utility::DeleteDirectory(const Path& dirPath, bool recursive) {
    RunAndLogErrors("Directory: Error deleting directory by path: '{0}' err msg: '{1}'", dirPath, [&] {
        if (!std::filesystem::is_directory(dirPath))
            return;
        if (recursive)
            std::filesystem::remove_all(dirPath);
        else
            std::filesystem::remove(dirPath);
    });
}

void Utility::CopyFile(const Path& sourceFileName, const Path& destFileName) {
    RunAndLogErrors("File: Error copy file from path: '{0}' err msg: '{1}'", sourceFileName,
                    [&] { std::filesystem::copy_file(sourceFileName, destFileName); });
}

std::string Utility::ReadAllTextFromFileStreamingAssets(const Path& filePath) {
    return WithoutByteOrderMark(engine::ReadText(filePath));
}

std::vector<uint8_t> Utility::ReadAllBytesFromFileStreamingAssets(const Path& filePath) {
    return engine::ReadBytes(filePath);
}

bool Utility::TryReadAllTextFromFileStreamingAssets(const Path& filePath, std::string& resultText) {
    const auto text = engine::TryReadText(filePath);
    resultText = WithoutByteOrderMark(text.value_or(""));
    return text.has_value();
}

void Utility::CopyToClipboard(const std::string& text) {
    engine::SetClipboardText(text);
}

void Utility::OpenLink(const std::string& url) {
    if (!url.starts_with("https://") && !url.starts_with("market://") && !url.starts_with("mailto:")) {
        engine::Log::Warning("[Utility][OpenLink] Refused to open '" + url +
                             "': only https, market and mailto links are allowed");
        return;
    }
    engine::OpenUrlIfAllowed(url);
}

std::pair<std::string, std::string> Utility::HumanRedableSizeFromBytes(int64_t byteCount, const UnitNames& sizes) {
    double value = double(byteCount);
    size_t unit = 0;
    for (; value >= 1024 && unit + 1 < sizes.size(); ++unit)
        value /= 1024;
    return {engine::Format("{0:0.##}", value), sizes[unit]};
}

engine::Routine Utility::CheckInternetConnectionCoroutine(std::function<void(bool)> onSyncResult,
                                                          int32_t requestTimeout) {
    engine::WebOptions options;
    options.headOnly = true;
    options.timeout = requestTimeout;
    auto request = std::make_shared<engine::WebRequest>(ApplicationSettings::Get().reachabilityUrl, options);
    request->Send();
    while (!request->IsDone())
        co_await engine::NextFrame();
    const bool reached = request->IsSuccess() && (request->ResponseCode() == 200 || request->ResponseCode() == 204);
    request.reset();
    onSyncResult(reached);
}

int64_t Utility::GetPersistentDataFreeSpaceInMB() {
    // The data folder may not exist yet or may be inaccessible, so measure the free space of the nearest parent folder
    // that exists.
    std::filesystem::path folder = engine::DataFolder();
    std::error_code ignored;
    while (folder.has_relative_path() && !std::filesystem::exists(folder, ignored))
        folder = folder.parent_path();
    return int64_t(engine::FreeSpace(folder) / 1'048'576);
}

} // namespace framework
