#pragma once

#include "synaptasdk2.h"

#include <map>
#include <string>
#include <vector>

namespace synaptasdk2 {

/// The memory card of a clinical amplifier. Throws a Failure for unknown files, or if there isn't enough space.
class FileStore {
public:
    static constexpr uint64_t size = 64 << 20;

    bool isOn = false; ///< required for reading and writing
    std::string recording; ///< name of the file that the signal is written to, or empty

    uint64_t Free() const;
    SensorFileInfo Info(const std::string& name) const;
    std::vector<SensorFileInfo> All() const;

    /// Writes from `offset` on. Keeps the rest of a longer file, and fills gaps with zeros.
    void Write(const std::string& name, const uint8_t* data, size_t count, uint64_t offset);
    void Record(const std::vector<uint8_t>& data);
    /// Reads up to `count` bytes, fewer at the end of the file.
    std::vector<uint8_t> Read(const std::string& name, uint32_t count, uint32_t offset) const;
    void Delete(const std::string& name);
    void DeleteAll(const std::string& extension);

private:
    struct File {
        std::vector<uint8_t> data;
        int64_t modified = 0; ///< Unix seconds
    };

    const File& Find(const std::string& name) const;
    static SensorFileInfo Describe(const std::string& name, const File& file);
    void RequireOn() const;

    std::map<std::string, File> files;
};

} // namespace synaptasdk2
