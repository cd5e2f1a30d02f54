#pragma once

#include "engine/core/Json.h"
#include "engine/core/Log.h"

#include <glm/vec3.hpp>

#include <filesystem>
#include <optional>
#include <span>
#include <string>

namespace framework::core {

class EngineUtils {
public:
    /// The world's point at half the height of the screen's left or right edge, `offset` pixels further right.
    static glm::vec3 GetScreenBorderIntoWorld(int offset, bool isRight);

    /// What follows the name among the program's arguments; empty when nothing does.
    static std::string GetCommandLineArg(const std::string& name);
    static std::string GetCommandLineArg(const std::string& name, std::span<const std::string> arguments);

    /// Keeps a record in a file. Errors are only logged.
    template <class T>
    static void Save(const std::filesystem::path& path, const std::string& fileName, const T& data) {
        Logged([&] { WriteText(path / fileName, engine::ToJson(data)); });
    }

    /// Nothing when there is no such file, or it is damaged.
    template <class T>
    static std::optional<T> Load(const std::filesystem::path& path, const std::string& fileName) {
        std::optional<T> data;
        std::error_code error;
        if (std::filesystem::exists(path / fileName, error))
            Logged([&] { data = engine::ParseJson<T>(ReadText(path / fileName)); });
        return data;
    }

private:
    /// The text as the one string of an MS-NRBF stream.
    static void WriteText(const std::filesystem::path& file, const std::string& text);
    static std::string ReadText(const std::filesystem::path& file);

    template <class Work>
    static void Logged(Work work) {
        try {
            work();
        } catch (...) {
            engine::Log::Info("[EngineUtils] " + engine::ErrorText());
        }
    }
};

} // namespace framework::core
