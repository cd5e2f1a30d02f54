#pragma once

#include "framework/SafeDictionary.h"
#include "records/ContentManifest.h"

#include <filesystem>
#include <string>

namespace cloud {

/// The files of the content, by name: texts in memory, images and videos as paths.
struct ContentFiles {
    framework::SafeDictionary<std::string, std::string> texts;
    framework::SafeDictionary<std::string, std::filesystem::path> pictures;
    framework::SafeDictionary<std::string, std::filesystem::path> videos;

    /// Returns the files that ship with the application.
    static ContentFiles BuildIn(const records::ContentManifest& manifest);

    /// Adds or replaces a file. If there is a private asset with this name, loads it instead of `shipped`. Skips
    /// unknown file extensions. Throws if a text can't be read.
    void Load(const std::string& fileName, const std::filesystem::path& shipped);
};

} // namespace cloud
