#pragma once

#include "backend/Error.h"

#include <map>
#include <string>

namespace backend {

/// Settings that are stored in the backend, so that they can be changed without a new release of the application. Each
/// setting has a key, and a JSON text as its value. Fetched values take effect when they are activated, and stay in
/// effect in later runs. Main thread only, except for Text().
class IRemoteSettings {
public:
    virtual ~IRemoteSettings() = default;

    /// Sets the values that Text() returns for keys without an activated value.
    virtual void SetDefaults(const std::map<std::string, std::string>& defaults, Done done) = 0;
    /// Downloads the settings. Never uses a cache.
    virtual void Fetch(Done done) = 0;
    virtual bool LastFetchSucceeded() const = 0;
    virtual void Activate(Done done) = 0;

    /// Returns the activated value of a setting. If there is none, returns the default value, or an empty string if
    /// there is no default either. Thread-safe.
    virtual std::string Text(const std::string& key) const = 0;
};

} // namespace backend
