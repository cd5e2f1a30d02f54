#pragma once

#include "engine/core/Callback.h"

#include <iosfwd>

namespace records {

/// A record that is kept between runs. Every setter stores the value and calls `OnSave`; whoever owns the record
/// makes a file of it.
class IPersistentData {
public:
    IPersistentData() = default;
    IPersistentData(const IPersistentData&) = default;
    IPersistentData& operator=(const IPersistentData&) = default;
    virtual ~IPersistentData() = default;

    /// The file holds the record's JSON as Base64 text.
    virtual bool IsBase64Encoded() const = 0;

    engine::Callback<> OnSave;
};

/// A record that writes its own bytes.
class IPersistentBinaryData {
public:
    virtual ~IPersistentBinaryData() = default;

    virtual void Serialize(std::ostream& writer) const = 0;
    /// Throws when the bytes make no sense.
    virtual void Deserialize(std::istream& reader) = 0;
};

} // namespace records
