#include "records/UserPhotoCachePresistentData.h"

#include <algorithm>
#include <array>
#include <istream>
#include <ostream>
#include <stdexcept>

namespace records {

void UserPhotoCachePresistentData::Serialize(std::ostream& writer) const {
    const auto count = uint32_t(userCachedPhotoBytes.size());
    for (int shift = 0; shift < 32; shift += 8)
        writer.put(char(count >> shift));
    writer.write(reinterpret_cast<const char*>(userCachedPhotoBytes.data()), std::streamsize(count));
}

void UserPhotoCachePresistentData::Deserialize(std::istream& reader) {
    std::array<char, 4> bytes{};
    if (!reader.read(bytes.data(), bytes.size()))
        throw std::runtime_error("the photo cache is too short");
    uint32_t count = 0;
    for (int i = 0; i < 4; ++i)
        count |= uint32_t(uint8_t(bytes[i])) << (8 * i);
    if (int32_t(count) < 0)
        throw std::runtime_error("the photo cache has a negative length");

    // Read in blocks instead of allocating `count` bytes at once, because a damaged file could contain a huge count.
    std::vector<uint8_t> photo;
    std::array<char, 65536> block;
    while (photo.size() < count && reader) {
        reader.read(block.data(), std::streamsize(std::min<size_t>(block.size(), count - photo.size())));
        photo.insert(photo.end(), block.begin(), block.begin() + reader.gcount());
    }
    userCachedPhotoBytes = std::move(photo);
}

} // namespace records
