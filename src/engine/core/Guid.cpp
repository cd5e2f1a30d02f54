#include "engine/core/Guid.h"

#include "engine/core/Random.h"
#include "engine/core/Text.h"

namespace engine {

Guid Guid::New() {
    Guid guid;
    FillWithSecureRandom(guid.bytes);
    // Mark the identifier as a random (version 4) UUID.
    guid.bytes[6] = uint8_t((guid.bytes[6] & 0x0F) | 0x40);
    guid.bytes[8] = uint8_t((guid.bytes[8] & 0x3F) | 0x80);
    return guid;
}

std::string Guid::Text() const {
    std::string text = ToHex(bytes);
    for (const size_t hyphen : {8, 13, 18, 23})
        text.insert(hyphen, 1, '-');
    return text;
}

} // namespace engine
