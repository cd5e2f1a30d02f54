#pragma once

#include <functional>
#include <string>

namespace widgets {

/// Finds texts by the keys that scenes use. The owner of the text tables calls Use() at first, and again whenever the
/// language or a table changes. Use it only on the main thread.
class TextKeys {
public:
    using Find = std::function<std::string(const std::string&)>;

    static void Use(Find texts) {
        find = std::move(texts);
        ++version;
    }
    /// Returns the key itself before the first Use().
    static std::string TextOf(const std::string& key) { return find ? find(key) : key; }
    static unsigned Version() { return version; }

private:
    static inline Find find;
    static inline unsigned version = 0;
};

} // namespace widgets
