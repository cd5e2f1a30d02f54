#pragma once

#include <functional>
#include <string>

namespace widgets {

/// The texts behind the keys that scenes name. Whoever has the tables puts them here, and again whenever the language
/// or a table changed. Main thread.
class TextKeys {
public:
    using Find = std::function<std::string(const std::string&)>;

    static void Use(Find texts) {
        find = std::move(texts);
        ++version;
    }
    /// Without any tables a key shows as it is.
    static std::string TextOf(const std::string& key) { return find ? find(key) : key; }
    static unsigned Version() { return version; }

private:
    static inline Find find;
    static inline unsigned version = 0;
};

} // namespace widgets
