#pragma once

#include <filesystem>

namespace backend {

/// Replaces a damaged database with a new one that contains all readable data. Keeps the damaged file under another
/// name. This process must close the database first.
void RepairDatabase(const std::filesystem::path& file);

/// Completes an earlier repair that was interrupted, for example because the process was killed.
void CompleteInterruptedRepair(const std::filesystem::path& file);

} // namespace backend
