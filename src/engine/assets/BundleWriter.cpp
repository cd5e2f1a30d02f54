#include "engine/assets/BundleWriter.h"

#include "engine/assets/Bundle.h"
#include "engine/core/Files.h"
#include "engine/core/Text.h"

#include <sodium.h>
#include <zip.h>
#include <zlib.h>

#include <algorithm>
#include <array>
#include <fstream>
#include <memory>

namespace engine {

namespace fs = std::filesystem;

namespace {

/// The date of all files in a bundle, in DOS format. It is fixed, so that packing the same files always gives the same
/// bytes.
constexpr uint16_t fileDate = (2020 - 1980) << 9 | 1 << 5 | 1;

std::vector<std::string> ListFilesRecursively(const fs::path& folder) {
    std::vector<std::string> names;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
        if (!entry.is_directory())
            names.push_back(entry.path().lexically_relative(folder).generic_string());
    std::ranges::sort(names);
    return names;
}

void AddFile(zip* archive, const fs::path& folder, const std::string& name) {
    if (!Bundle::IsAllowedFileName(name) || fs::symlink_status(folder / name).type() != fs::file_type::regular)
        throw BundleError((folder / name).string() +
                          ": a bundle can't contain links, or files with this name or extension");
    zip_source_t* source = zip_source_file(archive, (folder / name).c_str(), 0, -1);
    const zip_int64_t index = source ? zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8) : -1;
    if (index < 0) {
        zip_source_free(source);
        throw BundleError((folder / name).string() + ": " + zip_strerror(archive));
    }
    zip_set_file_compression(archive, zip_uint64_t(index), ZIP_CM_STORE, 0);
    zip_file_set_dostime(archive, zip_uint64_t(index), 0, fileDate, 0);
}

} // namespace

BundleInfo ComputeBundleInfo(const fs::path& file) {
    std::ifstream stream(file, std::ios::binary);
    std::vector<char> part(1 << 20);
    std::array<uint8_t, 16> hash{};
    crypto_generichash_state state;
    crypto_generichash_init(&state, nullptr, 0, hash.size());
    BundleInfo info;
    while (stream.read(part.data(), std::streamsize(part.size())) || stream.gcount() > 0) {
        const auto* bytes = reinterpret_cast<const uint8_t*>(part.data());
        crypto_generichash_update(&state, bytes, size_t(stream.gcount()));
        info.crc = uint32_t(crc32_z(info.crc, bytes, size_t(stream.gcount())));
        info.fileSize += stream.gcount();
    }
    if (!stream.eof())
        throw BundleError(file.string() + ": cannot be read");
    crypto_generichash_final(&state, hash.data(), hash.size());
    info.hash = ToHex(hash);
    return info;
}

BundleInfo WriteBundle(const fs::path& folder, const fs::path& file) {
    MakeFolder(file.parent_path());
    int code = 0;
    std::unique_ptr<zip, void (*)(zip*)> archive(zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, &code),
                                                 [](zip* open) { zip_discard(open); });
    if (!archive)
        throw BundleError(file.string() + ": cannot be written");
    for (const std::string& name : ListFilesRecursively(folder))
        AddFile(archive.get(), folder, name);
    if (zip_close(archive.get()) != 0)
        throw BundleError(file.string() + ": " + zip_strerror(archive.get()));
    static_cast<void>(archive.release());
    return ComputeBundleInfo(file);
}

} // namespace engine
