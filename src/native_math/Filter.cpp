#include "native_math/Filter.h"

#include <utility>

namespace native_math {

Filter::Filter(const std::string& filter) : nativePtr(SDKApiFactory::Inst().CreateCustomFilter(filter)) {}

Filter::Filter(const filters::FilterParam& fParams)
    : filterParam(fParams), nativePtr(SDKApiFactory::Inst().CreateFilterByParams(fParams)) {}

int Filter::GetGUID() {
    return SDKApiFactory::Inst().getID(nativePtr);
}

double Filter::FilterValue(double value) {
    return SDKApiFactory::Inst().FilterF(nativePtr, value);
}

void Filter::FilterArray(std::vector<double>& values) {
    SDKApiFactory::Inst().FilterFArray(nativePtr, values);
}

void Filter::Reset() {
    SDKApiFactory::Inst().ResetFilter(nativePtr);
}

void Filter::ClearParams() {
    SDKApiFactory::Inst().ClearFilterParams(nativePtr);
}

void Filter::SetParams(const std::string& fParams) {
    SDKApiFactory::Inst().SetFilterParams(nativePtr, fParams);
}

void Filter::Dispose() {
    if (std::exchange(disposed, true))
        return;
    try {
        if (nativePtr)
            SDKApiFactory::Inst().DeleteFilter(nativePtr);
        nativePtr = nullptr;
    } catch (const std::exception&) {
        // Errors are ignored, because the filter isn't used any more.
    }
}

} // namespace native_math
