#include "engine/core/Guid.h"

#include "engine/core/Random.h"
#include "engine/core/Text.h"

#include <charconv>

namespace engine {

Guid Guid::New() {
    Guid guid;
    FillWithSecureRandom(guid.bytes);
    // Mark the identifier as a random (version 4) UUID.
    guid.bytes[6] = uint8_t((guid.bytes[6] & 0x0F) | 0x40);
    guid.bytes[8] = uint8_t((guid.bytes[8] & 0x3F) | 0x80);
    return guid;
}

std::optional<Guid> Guid::Parse(std::string_view text) {
    std::string digits(text);
    if (digits.size() == 36) {
        for (const size_t hyphen : {23, 18, 13, 8}) {
            if (digits[hyphen] != '-')
                return std::nullopt;
            digits.erase(hyphen, 1);
        }
    }
    if (digits.size() != 32)
        return std::nullopt;
    Guid guid;
    for (size_t i = 0; i < guid.bytes.size(); ++i) {
        const char* at = digits.data() + 2 * i;
        if (std::from_chars(at, at + 2, guid.bytes[i], 16).ptr != at + 2)
            return std::nullopt;
    }
    return guid;
}

std::string Guid::Text() const {
    std::string text = ToHex(bytes);
    for (const size_t hyphen : {8, 13, 18, 23})
        text.insert(hyphen, 1, '-');
    return text;
}

} // namespace engine
