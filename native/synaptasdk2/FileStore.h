#pragma once

#include "synaptasdk2.h"

#include <map>
#include <string>
#include <vector>

namespace synaptasdk2 {

/// The memory card of a clinical amplifier. Functions throw a Failure if the card is off, if a file is unknown or if
/// there isn't enough space. Record() doesn't throw in these cases, but stops the recording.
class FileStore {
public:
    static constexpr uint64_t size = 64 << 20;

    bool isEnabled = false;
    std::string recordingFileName; ///< empty if the signal isn't being recorded

    uint64_t FreeBytes() const;
    SensorFileInfo Info(const std::string& name) const;
    std::vector<SensorFileInfo> All() const;

    /// Writes data at `offset`. If the file ends before `offset`, fills the gap with zeros. Keeps existing bytes after
    /// the written data.
    void Write(const std::string& name, const uint8_t* data, size_t count, uint64_t offset);
    void Record(const std::vector<uint8_t>& data);
    /// Reads `count` bytes, or fewer at the end of the file.
    std::vector<uint8_t> Read(const std::string& name, uint32_t count, uint32_t offset) const;
    void Delete(const std::string& name);
    void DeleteAll(const std::string& extension);

private:
    struct File {
        std::vector<uint8_t> data;
        int64_t modified = 0; ///< Unix time in seconds
    };

    const File& Find(const std::string& name) const;
    static SensorFileInfo Describe(const std::string& name, const File& file);
    void RequireEnabled() const;

    std::map<std::string, File> files;
};

} // namespace synaptasdk2
