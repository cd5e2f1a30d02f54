#include "native_math/FilterList.h"

#include <utility>

namespace native_math {

FilterList::FilterList() : flPtr(SDKApiFactory::Inst().CreateFilterList()) {}

void FilterList::AddFilter(const native_math::Filter& filter) {
    SDKApiFactory::Inst().AddFilter(flPtr, filter.FPtr());
}

void FilterList::ClearFilters() {
    SDKApiFactory::Inst().ClearFilters(flPtr);
}

void FilterList::DeleteFilter(int guid) {
    SDKApiFactory::Inst().DeleteFilter(flPtr, guid);
}

double FilterList::Filter(double value) {
    return SDKApiFactory::Inst().Filter(flPtr, value);
}

void FilterList::FilterArray(std::vector<double>& values) {
    SDKApiFactory::Inst().FilterArray(flPtr, values);
}

void FilterList::Reset() {
    SDKApiFactory::Inst().ResetFilterList(flPtr);
}

void FilterList::Dispose() {
    if (std::exchange(disposed, true))
        return;
    try {
        if (flPtr)
            SDKApiFactory::Inst().DeleteList(flPtr);
        flPtr = nullptr;
    } catch (const std::exception&) {
        // Errors are ignored, because the chain isn't used any more.
    }
}

} // namespace native_math
