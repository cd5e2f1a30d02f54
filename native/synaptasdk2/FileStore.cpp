#include "FileStore.h"

#include "Failure.h"

#include <algorithm>
#include <ctime>

namespace synaptasdk2 {

void FileStore::RequireEnabled() const {
    if (!isEnabled)
        throw fileSystemIsOff;
}

const FileStore::File& FileStore::Find(const std::string& name) const {
    RequireEnabled();
    auto found = files.find(name);
    if (found == files.end())
        throw noSuchFile;
    return found->second;
}

uint64_t FileStore::FreeBytes() const {
    uint64_t used = 0;
    for (auto& [name, file] : files)
        used += file.data.size();
    return size - used;
}

SensorFileInfo FileStore::Describe(const std::string& name, const File& file) {
    SensorFileInfo info = {};
    std::snprintf(info.FileName, sizeof info.FileName, "%s", name.c_str());
    info.FileSize = uint32_t(file.data.size());
    time_t modified = file.modified;
    tm date = {};
    gmtime_r(&modified, &date);
    info.ModifiedYear = uint16_t(date.tm_year + 1900);
    info.ModifiedMonth = uint8_t(date.tm_mon + 1);
    info.ModifiedDayOfMonth = uint8_t(date.tm_mday);
    info.ModifiedHour = uint8_t(date.tm_hour);
    info.ModifiedMin = uint8_t(date.tm_min);
    info.ModifiedSec = uint8_t(date.tm_sec);
    return info;
}

SensorFileInfo FileStore::Info(const std::string& name) const {
    return Describe(name, Find(name));
}

std::vector<SensorFileInfo> FileStore::All() const {
    RequireEnabled();
    std::vector<SensorFileInfo> infos;
    for (auto& [name, file] : files)
        infos.push_back(Describe(name, file));
    return infos;
}

void FileStore::Write(const std::string& name, const uint8_t* data, size_t count, uint64_t offset) {
    RequireEnabled();
    if (name.empty() || name.size() >= FileNameMaxLen)
        throw badArgument;
    auto found = files.find(name);
    uint64_t before = found == files.end() ? 0 : found->second.data.size();
    uint64_t after = std::max(before, offset + count);
    if (after - before > FreeBytes())
        throw diskFull;
    File& file = files[name];
    file.data.resize(after);
    std::copy_n(data, count, file.data.begin() + ptrdiff_t(offset));
    file.modified = std::time(nullptr);
}

/// Appends data to the file that is being recorded. Stops the recording if the memory card is full.
void FileStore::Record(const std::vector<uint8_t>& data) {
    if (recordingFileName.empty())
        return;
    if (!isEnabled || data.size() > FreeBytes())
        return recordingFileName.clear();
    auto file = files.find(recordingFileName);
    Write(recordingFileName, data.data(), data.size(), file == files.end() ? 0 : file->second.data.size());
}

std::vector<uint8_t> FileStore::Read(const std::string& name, uint32_t count, uint32_t offset) const {
    auto& data = Find(name).data;
    size_t begin = std::min<size_t>(offset, data.size());
    size_t end = std::min(begin + count, data.size());
    return {data.begin() + ptrdiff_t(begin), data.begin() + ptrdiff_t(end)};
}

void FileStore::Delete(const std::string& name) {
    Find(name);
    files.erase(name);
}

void FileStore::DeleteAll(const std::string& extension) {
    RequireEnabled();
    auto ending = extension.starts_with('.') ? extension : "." + extension;
    std::erase_if(files, [&](auto& each) { return each.first.ends_with(ending); });
}

} // namespace synaptasdk2
