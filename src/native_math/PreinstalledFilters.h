#pragma once

#include "native_math/SDKApi.h"

namespace native_math {

/// The parameters of the filters that are built into the native filter library.
class PreinstalledFilters {
public:
    static std::vector<FilterParam> List() {
        std::vector<FilterParam> filters(SDKApiFactory::Inst().GetPreinstalledFilterCount());
        SDKApiFactory::Inst().GetPreinstalledFilterList(filters);
        return filters;
    }
};

} // namespace native_math
