#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

/// Functions for the copy of a database. The copy is a file beside the database, and replaces the database if it is
/// damaged or missing.
namespace backend {

/// Returns false if there is no copy, or if the disk can't access it.
bool HasCopy(const std::filesystem::path& file);

/// Replaces the copy in the background. If this fails or is interrupted, the old copy stays.
void SaveCopy(const std::filesystem::path& file, std::vector<uint8_t> content);

/// Renames the damaged database, and puts its copy, if there is one, in its place. No process may have the database
/// open.
void RestoreCopy(const std::filesystem::path& file);

} // namespace backend
