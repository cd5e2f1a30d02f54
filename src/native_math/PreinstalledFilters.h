#pragma once

#include "native_math/SDKApi.h"

namespace native_math {

/// The filter settings that the library has ready.
class PreinstalledFilters {
public:
    static std::vector<FilterParam> List() {
        std::vector<FilterParam> filters(SDKApiFactory::Inst().GetPreinstalledFilterCount());
        SDKApiFactory::Inst().GetPreinstalledFilterList(filters);
        return filters;
    }
};

} // namespace native_math
