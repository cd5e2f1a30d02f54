#pragma once

#include "engine/core/Format.h"
#include "engine/core/Log.h"

#include <map>

namespace framework {

/// A map in which `[key]` and `at` never insert. If the key is missing, they log an error and throw std::out_of_range.
/// Use `insert_or_assign` to write.
template <class TKey, class TValue>
class SafeDictionary : public std::map<TKey, TValue, std::less<>> {
    using Base = std::map<TKey, TValue, std::less<>>;

public:
    using Base::Base;

    template <class Key>
    TValue& operator[](const Key& key) {
        return Read(*this, key);
    }
    template <class Key>
    const TValue& operator[](const Key& key) const {
        return Read(*this, key);
    }
    template <class Key>
    TValue& at(const Key& key) {
        return Read(*this, key);
    }
    template <class Key>
    const TValue& at(const Key& key) const {
        return Read(*this, key);
    }

private:
    template <class Self, class Key>
    static auto& Read(Self& self, const Key& key) {
        const auto found = self.find(key);
        if (found != self.end())
            return found->second;
        const std::string text = engine::Format(engine::Culture::Invariant(), "{0}", key);
        engine::Log::Error("[SafeDictionary] Cant find key: '" + text + "'.");
        throw std::out_of_range("the key '" + text + "' was not present");
    }
};

} // namespace framework
