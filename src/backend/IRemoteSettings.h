#pragma once

#include "backend/Error.h"

#include <map>
#include <string>

namespace backend {

/// Settings that the operators can change without a new release: JSON texts by key. Fetched values count from their
/// activation on, and then in later runs too. Main thread only, except for Text.
class IRemoteSettings {
public:
    virtual ~IRemoteSettings() = default;

    /// What counts for keys that were never activated.
    virtual void SetDefaults(const std::map<std::string, std::string>& defaults, Done done) = 0;
    /// Always asks the network.
    virtual void Fetch(Done done) = 0;
    virtual bool LastFetchSucceeded() const = 0;
    virtual void Activate(Done done) = 0;

    /// The activated value, else the default, else an empty text. Any thread.
    virtual std::string Text(const std::string& key) const = 0;
};

} // namespace backend
