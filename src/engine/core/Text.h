#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// Helpers for UTF-8 text. Utf16Length() and Utf16Prefix() count in UTF-16 code units.
namespace engine {

size_t Utf16Length(std::string_view text);
/// Returns the first `length` code units. Omits the last character if only half of it would fit.
std::string Utf16Prefix(std::string_view text, size_t length);
/// Converts to UTF-16. Replaces every invalid sequence with U+FFFD.
std::u16string ToUtf16(std::string_view text);
/// Converts to UTF-8. Lone surrogates become U+FFFD.
std::string FromUtf16(std::u16string_view text);
/// Replaces every invalid sequence with U+FFFD.
std::string RepairUtf8(std::string_view text);
bool IsUtf8(std::string_view text);

/// Convert each character to upper or lower case, independently of the system's locale.
std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);
bool EqualsNoCase(std::string_view a, std::string_view b);
bool StartsWithNoCase(std::string_view text, std::string_view start);
bool ContainsNoCase(std::string_view text, std::string_view part);

/// Removes white space at both ends.
std::string_view Trim(std::string_view text);
/// Splits the text at each separator. Keeps empty parts, so there is always at least one part.
std::vector<std::string> Split(std::string_view text, std::string_view separator);
std::string Join(const std::vector<std::string>& parts, std::string_view separator);
std::string Replace(std::string_view text, std::string_view what, std::string_view with);

/// Returns "True" or "False".
std::string BoolText(bool value);

std::string ToBase64(std::span<const uint8_t> bytes);
std::string ToBase64(std::string_view bytes);
/// Decodes standard Base64 with padding. Returns nullopt if the text is invalid.
std::optional<std::vector<uint8_t>> FromBase64(std::string_view text);
/// Returns lower-case hexadecimal digits, two per byte.
std::string ToHex(std::span<const uint8_t> bytes);

} // namespace engine
