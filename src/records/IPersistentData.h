#pragma once

#include "engine/core/Callback.h"

#include <iosfwd>

namespace records {

/// A record that persists between runs. Every setter stores the value and calls `OnSave`, whose handler writes the
/// file.
class IPersistentData {
public:
    IPersistentData() = default;
    IPersistentData(const IPersistentData&) = default;
    IPersistentData& operator=(const IPersistentData&) = default;
    virtual ~IPersistentData() = default;

    /// Returns true if the file stores the record's JSON as Base64 text.
    virtual bool IsBase64Encoded() const = 0;

    engine::Callback<> OnSave;
};

/// A record that is stored in its own binary format.
class IPersistentBinaryData {
public:
    virtual ~IPersistentBinaryData() = default;

    virtual void Serialize(std::ostream& writer) const = 0;
    /// Reads the record. Throws if the bytes are invalid.
    virtual void Deserialize(std::istream& reader) = 0;
};

} // namespace records
