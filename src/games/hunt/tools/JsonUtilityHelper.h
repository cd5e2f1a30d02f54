#pragma once

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"

namespace games::hunt {

/// Loads and saves structs as JSON files in the assets folder.
struct JsonUtilityHelper {
    /// Returns the path of a file in the assets folder. Throws std::invalid_argument if the file would be outside that
    /// folder.
    static std::filesystem::path GetJsonFilePath(const std::string& fileName);

    /// Returns the struct from the file, or a default T if the file doesn't exist.
    template <class T>
    static T LoadData(const std::string& fileName) {
        const auto path = GetJsonFilePath(fileName);
        return std::filesystem::exists(path) ? engine::ParseJson<T>(engine::ReadText(path)) : T();
    }

    template <class T>
    static void SaveData(const T& data, const std::string& fileName) {
        const auto path = GetJsonFilePath(fileName);
        engine::WriteFile(path, engine::ToJson(data));
        engine::Log::Info("Data saved to: " + path.string());
    }
};

} // namespace games::hunt
