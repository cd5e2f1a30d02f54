#pragma once

#include <array>
#include <charconv>
#include <compare>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// A version number with two to four parts, which are compared one by one. A missing part is -1, so 1.2 comes before
/// 1.2.0.
struct Version {
    int major = 0;
    int minor = 0;
    int build = -1;
    int revision = -1;

    static std::optional<Version> Parse(std::string_view text) {
        std::array<int, 4> parts{0, 0, -1, -1};
        size_t count = 0;
        const char* end = text.data() + text.size();
        for (const char* at = text.data();; ++at) {
            if (count == parts.size() || at == end || *at < '0' || *at > '9')
                return std::nullopt;
            const auto [next, error] = std::from_chars(at, end, parts[count++]);
            if (error != std::errc())
                return std::nullopt;
            at = next;
            if (at == end)
                break;
            if (*at != '.')
                return std::nullopt;
        }
        if (count < 2)
            return std::nullopt;
        return Version{parts[0], parts[1], parts[2], parts[3]};
    }

    /// Returns the version as text, such as "1.2.3". Missing parts are left out.
    std::string Text() const {
        std::string text = std::to_string(major) + "." + std::to_string(minor);
        if (build >= 0)
            text += "." + std::to_string(build);
        if (build >= 0 && revision >= 0)
            text += "." + std::to_string(revision);
        return text;
    }

    auto operator<=>(const Version&) const = default;
};

} // namespace engine
