#pragma once

#include "cloud/content/ContentLoadError.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"

#include <cstdint>
#include <string>
#include <vector>

namespace cloud {

/// Reports the progress and result of loading either the application's content or a single game. If loading succeeds,
/// raises OnContentLoadComplete once. Otherwise, raises OnContentLoadFail for each error.
class ContentLoadEvents {
public:
    engine::Event<> OnContentLoadComplete;
    engine::Event<const ContentLoadError&> OnContentLoadFail;

    /// Raised before files or bundles are loaded. Arguments: their sizes in bytes, their URLs, the number of bytes that
    /// must be downloaded, and whether they belong to the application's content (true) or to a game (false).
    engine::Event<const std::vector<int64_t>&, const std::vector<std::string>&, int64_t, bool>
        OnContentLoadProgressMainInit;
    /// Raised when a file or bundle has been loaded or has failed to load. Arguments: its URL, and the progress of the
    /// whole load from 0 to 1.
    engine::Event<const std::string&, float> OnContentLoadProgressMain;
    /// Raised while a file or bundle is loading. Arguments: its URL, and its progress from 0 to 1.
    engine::Event<const std::string&, float> OnContentLoadProgressSecond;

protected:
    friend class ContentLoad;

    void Fail(const ContentLoadError& error) const {
        engine::Log::Error(error.what());
        OnContentLoadFail.Raise(error);
    }
};

} // namespace cloud
