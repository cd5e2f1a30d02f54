#pragma once

#include <functional>
#include <string>

namespace widgets {

/// Returns the texts for the text keys in scene files. The owner of the text tables must call Use() at start-up, and
/// again whenever the language or a table changes. Main thread only.
class TextLookup {
public:
    using Lookup = std::function<std::string(const std::string&)>;

    static void Use(Lookup texts) {
        lookup = std::move(texts);
        ++version;
    }
    /// Returns the text with this key, or the key itself before the first Use().
    static std::string TextOf(const std::string& key) { return lookup ? lookup(key) : key; }
    static unsigned Version() { return version; }

private:
    static inline Lookup lookup;
    static inline unsigned version = 0;
};

} // namespace widgets
