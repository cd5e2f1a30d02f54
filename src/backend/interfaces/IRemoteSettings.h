#pragma once

#include "backend/interfaces/Error.h"

#include <map>
#include <string>

namespace backend {

/// Settings that are stored in the backend, so that they can be changed without a new release of the application. Each
/// setting has a key and a JSON value. Main thread only, except for Text().
class IRemoteSettings {
public:
    virtual ~IRemoteSettings() = default;

    /// Sets the default values. Text() returns them for settings that have no activated value.
    virtual void SetDefaults(const std::map<std::string, std::string>& defaults, Done done) = 0;
    /// Downloads the settings. Text() doesn't return the new values until Activate() is called. Never uses a cache.
    virtual void Fetch(Done done) = 0;
    virtual bool LastFetchSucceeded() const = 0;
    /// From now on, even after a restart, Text() returns the values that Fetch() has downloaded.
    virtual void Activate(Done done) = 0;

    /// Returns the activated value of a setting. If there is none, returns the default value, or an empty string if
    /// there is no default either. Thread-safe.
    virtual std::string Text(const std::string& key) const = 0;
};

} // namespace backend
