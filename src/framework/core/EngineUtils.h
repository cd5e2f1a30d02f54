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
    /// Returns the world position of the point `offset` pixels to the right of the screen's left or right edge, at half
    /// the screen's height.
    static glm::vec3 GetScreenBorderIntoWorld(int offset, bool isRight);

    /// Returns the command line argument that follows the argument `name`, or an empty string.
    static std::string GetCommandLineArg(const std::string& name);
    static std::string GetCommandLineArg(const std::string& name, std::span<const std::string> arguments);

    /// Saves a record to a file. Errors are only logged.
    template <class T>
    static void Save(const std::filesystem::path& path, const std::string& fileName, const T& data) {
        RunAndLogErrors([&] { WriteText(path / fileName, engine::ToJson(data)); });
    }

    /// Loads a record from a file. Returns nullopt if the file is missing or damaged.
    template <class T>
    static std::optional<T> Load(const std::filesystem::path& path, const std::string& fileName) {
        std::optional<T> data;
        std::error_code error;
        if (std::filesystem::exists(path / fileName, error))
            RunAndLogErrors([&] { data = engine::ParseJson<T>(ReadText(path / fileName)); });
        return data;
    }

private:
    /// Writes a file that contains only this text, in the binary serialization format MS-NRBF.
    static void WriteText(const std::filesystem::path& file, const std::string& text);
    static std::string ReadText(const std::filesystem::path& file);

    template <class Work>
    static void RunAndLogErrors(Work work) {
        try {
            work();
        } catch (...) {
            engine::Log::Info("[EngineUtils] Can't save or load a record: " + engine::ErrorText());
        }
    }
};

} // namespace framework::core
