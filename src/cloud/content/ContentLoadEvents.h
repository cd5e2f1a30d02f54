#pragma once

#include "cloud/content/ContentLoadError.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"

#include <cstdint>
#include <string>
#include <vector>

namespace cloud {

/// Progress and result of a content or game load. Each load ends with OnContentLoadComplete, or with one or more
/// OnContentLoadFail.
class ContentLoadEvents {
public:
    engine::Event<> OnContentLoadComplete;
    engine::Event<const ContentLoadError&> OnContentLoadFail;

    /// Raised before the parts start: their sizes and URLs, the bytes left to download, and whether this is the content
    /// rather than a game.
    engine::Event<const std::vector<int64_t>&, const std::vector<std::string>&, int64_t, bool>
        OnContentLoadProgressMainInit;
    engine::Event<const std::string&, float> OnContentLoadProgressMain; ///< part URL, fraction of parts that have ended
    engine::Event<const std::string&, float> OnContentLoadProgressSecond; ///< part URL, its progress from 0 to 1

protected:
    friend class ContentLoad;

    void Fail(const ContentLoadError& error) const {
        engine::Log::Error(error.what());
        OnContentLoadFail.Raise(error);
    }
};

} // namespace cloud
