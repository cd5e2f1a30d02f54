#pragma once

#include "cloud/content/ContentLoadError.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"

#include <cstdint>
#include <string>
#include <vector>

namespace cloud {

/// How a load of the content, or of a game, goes. It ends with OnContentLoadComplete, or with one or more
/// OnContentLoadFail.
class ContentLoadEvents {
public:
    engine::Event<> OnContentLoadComplete;
    engine::Event<const ContentLoadError&> OnContentLoadFail;

    /// Before the parts start: their sizes and addresses, the bytes still to fetch, and whether it is the content.
    engine::Event<const std::vector<int64_t>&, const std::vector<std::string>&, int64_t, bool>
        OnContentLoadProgressMainInit;
    engine::Event<const std::string&, float> OnContentLoadProgressMain; ///< a part has ended: share of those that have
    engine::Event<const std::string&, float> OnContentLoadProgressSecond; ///< how far a part has come

protected:
    friend class ContentLoad;

    void Fail(const ContentLoadError& error) const {
        engine::Log::Error(error.what());
        OnContentLoadFail.Raise(error);
    }
};

} // namespace cloud
