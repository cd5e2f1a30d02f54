#pragma once

#include "framework/SafeDictionary.h"
#include "records/ContentManifest.h"

#include <filesystem>
#include <string>

namespace cloud {

/// The files of a content set by their names: texts in memory, pictures and videos as places on the disk.
struct ContentFiles {
    framework::SafeDictionary<std::string, std::string> texts;
    framework::SafeDictionary<std::string, std::filesystem::path> pictures;
    framework::SafeDictionary<std::string, std::filesystem::path> videos;

    /// What came with the application.
    static ContentFiles BuildIn(const records::ContentManifest& manifest);

    /// In place of what has that name; a private file comes before the shipped one. The ending tells what it is; others
    /// are skipped. Throws for a text that can't be read.
    void Load(const std::string& fileName, const std::filesystem::path& shipped);
};

} // namespace cloud
