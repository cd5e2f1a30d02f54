#pragma once

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"

namespace games::hunt {

/// Plain records in files beside those that ship with the application.
struct JsonUtilityHelper {
    /// Throws std::invalid_argument for a name that leads out of their folder.
    static std::filesystem::path GetJsonFilePath(const std::string& fileName);

    /// A new T when there is no such file.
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
