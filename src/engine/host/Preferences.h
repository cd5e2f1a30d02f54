#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>

namespace engine {

/// A key-value store for settings. Each change is saved before the call returns. If saving fails, the call throws, but
/// the change stays in effect and is saved later.
class Preferences {
public:
    /// Returns the settings from the data folder. The first call loads them, so call SetDataFolder() beforehand.
    static Preferences& Get();

    explicit Preferences(std::filesystem::path file);

    std::optional<std::string> Find(const std::string& key) const;
    std::string Text(const std::string& key, const std::string& otherwise = "") const {
        return Find(key).value_or(otherwise);
    }
    void Set(const std::string& key, const std::string& value);
    void Delete(const std::string& key);

private:
    void Save() const;

    std::filesystem::path file;
    std::map<std::string, std::string> values;
};

} // namespace engine
