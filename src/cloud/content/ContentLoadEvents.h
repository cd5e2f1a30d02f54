#pragma once

#include "cloud/content/ContentLoadError.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"

#include <cstdint>
#include <string>
#include <vector>

namespace cloud {

/// Reports the progress and result of loading the content or a game. Each load ends with OnContentLoadComplete, or with
/// one or more OnContentLoadFail.
class ContentLoadEvents {
public:
    engine::Event<> OnContentLoadComplete;
    engine::Event<const ContentLoadError&> OnContentLoadFail;

    /// Raised before the parts are loaded. Arguments: their sizes and URLs, the number of bytes to download, and true
    /// for the content or false for a game.
    engine::Event<const std::vector<int64_t>&, const std::vector<std::string>&, int64_t, bool>
        OnContentLoadProgressMainInit;
    /// Raised when a part has ended. Arguments: the part's URL, and the fraction of all parts that have ended.
    engine::Event<const std::string&, float> OnContentLoadProgressMain;
    /// Raised while a part is loading. Arguments: the part's URL, and its progress from 0 to 1.
    engine::Event<const std::string&, float> OnContentLoadProgressSecond;

protected:
    friend class ContentLoad;

    void Fail(const ContentLoadError& error) const {
        engine::Log::Error(error.what());
        OnContentLoadFail.Raise(error);
    }
};

} // namespace cloud
