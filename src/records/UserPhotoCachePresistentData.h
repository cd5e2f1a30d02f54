#pragma once

#include "records/IPersistentData.h"

#include <cstdint>
#include <utility>
#include <vector>

namespace records {

/// The downloaded profile photo, as the bytes of its image file.
class UserPhotoCachePresistentData : public IPersistentData, public IPersistentBinaryData {
public:
    bool IsBase64Encoded() const override { return false; }

    const std::vector<uint8_t>& UserCachedPhotoBytes() const { return userCachedPhotoBytes; }
    void SetUserCachedPhotoBytes(std::vector<uint8_t> value) {
        userCachedPhotoBytes = std::move(value);
        OnSave();
    }

    /// Writes a 32-bit little-endian count, then that many bytes.
    void Serialize(std::ostream& writer) const override;
    /// If the data ends early, keeps the bytes that are there.
    void Deserialize(std::istream& reader) override;

private:
    std::vector<uint8_t> userCachedPhotoBytes;
};

} // namespace records
