#include "engine/host/Preferences.h"

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/host/RetryingFileWriter.h"

namespace engine {

Preferences& Preferences::Get() {
    static auto* preferences = new Preferences(DataFolder() / "preferences.json");
    return *preferences;
}

Preferences::Preferences(std::filesystem::path file) : file(std::move(file)) {
    auto text = TryReadText(this->file);
    if (text && !RunGuarded(this->file.string(), [&] { FromJson(*text, values); })) {
        std::error_code ignored;
        // Rename the damaged file instead of copying it, because that also works on a full disk.
        std::filesystem::rename(this->file, this->file.string() + ".damaged", ignored);
    }
}

std::optional<std::string> Preferences::Find(const std::string& key) const {
    auto found = values.find(key);
    return found == values.end() ? std::nullopt : std::optional(found->second);
}

void Preferences::Set(const std::string& key, const std::string& value) {
    auto [entry, isNew] = values.try_emplace(key, value);
    if (!isNew && entry->second == value)
        return;
    entry->second = value;
    Save();
}

void Preferences::Delete(const std::string& key) {
    if (values.erase(key))
        Save();
}

void Preferences::Save() const {
    RetryingFileWriter::Get().Write(file, ToJson(values));
}

} // namespace engine
