#pragma once

#include "records/IPersistentData.h"

#include <cstdint>
#include <utility>
#include <vector>

namespace records {

/// The user's downloaded profile photo, as the bytes of an image file.
class UserPhotoCachePresistentData : public IPersistentData, public IPersistentBinaryData {
public:
    bool IsBase64Encoded() const override { return false; }

    const std::vector<uint8_t>& UserCachedPhotoBytes() const { return userCachedPhotoBytes; }
    void SetUserCachedPhotoBytes(std::vector<uint8_t> value) {
        userCachedPhotoBytes = std::move(value);
        OnSave();
    }

    /// Writes the number of bytes as a 32-bit little-endian integer, then the bytes.
    void Serialize(std::ostream& writer) const override;
    /// Reads the photo. If the data ends early, keeps the bytes read so far.
    void Deserialize(std::istream& reader) override;

private:
    std::vector<uint8_t> userCachedPhotoBytes;
};

} // namespace records
