#pragma once

#include "framework/SafeDictionary.h"
#include "records/ContentManifest.h"

#include <filesystem>
#include <string>

namespace cloud {

/// The application's content files, by file name: the contents of text files, and the paths of images and videos.
struct ContentFiles {
    framework::SafeDictionary<std::string, std::string> texts;
    framework::SafeDictionary<std::string, std::filesystem::path> pictures;
    framework::SafeDictionary<std::string, std::filesystem::path> videos;

    /// Returns the files that ship with the application.
    static ContentFiles LoadBuildIn(const records::ContentManifest& manifest);

    /// Adds or replaces a file. If the folder of private assets contains a file with this name, uses that file instead
    /// of `shipped`. Ignores files with an unknown extension. Throws if a text file can't be read.
    void Load(const std::string& fileName, const std::filesystem::path& shipped);
};

} // namespace cloud
