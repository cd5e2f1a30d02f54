#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>

namespace engine {

/// Short texts by key that outlive everything else the application stores. Each change is on disk when it returns;
/// where it throws, it counts all the same, and is saved later.
class Preferences {
public:
    static Preferences& Get(); ///< in the data folder, as it is at the first use

    explicit Preferences(std::filesystem::path file);

    std::optional<std::string> Find(const std::string& key) const;
    std::string Text(const std::string& key, const std::string& otherwise = "") const {
        return Find(key).value_or(otherwise);
    }
    bool Has(const std::string& key) const { return values.contains(key); }
    void Set(const std::string& key, const std::string& value);
    void Delete(const std::string& key);

private:
    void Save() const;

    std::filesystem::path file;
    std::map<std::string, std::string> values;
};

} // namespace engine
