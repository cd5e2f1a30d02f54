#include "native_math/Filter.h"

#include <utility>

namespace native_math {

Filter::Filter(const std::string& filter) : fPtr(SDKApiFactory::Inst().CreateCustomFilter(filter)) {}

Filter::Filter(const filters::FilterParam& fParams)
    : filterParam(fParams), fPtr(SDKApiFactory::Inst().CreateFilterByParams(fParams)) {}

int Filter::GetGUID() {
    return SDKApiFactory::Inst().getID(fPtr);
}

double Filter::FilterValue(double value) {
    return SDKApiFactory::Inst().FilterF(fPtr, value);
}

void Filter::FilterArray(std::vector<double>& values) {
    SDKApiFactory::Inst().FilterFArray(fPtr, values);
}

void Filter::Reset() {
    SDKApiFactory::Inst().ResetFilter(fPtr);
}

void Filter::ClearParams() {
    SDKApiFactory::Inst().ClearFilterParams(fPtr);
}

void Filter::SetParams(const std::string& fParams) {
    SDKApiFactory::Inst().SetFilterParams(fPtr, fParams);
}

void Filter::Dispose() {
    if (std::exchange(disposed, true))
        return;
    try {
        if (fPtr)
            SDKApiFactory::Inst().DeleteFilter(fPtr);
        fPtr = nullptr;
    } catch (const std::exception&) {
        // Errors are ignored, because the filter isn't used any more.
    }
}

} // namespace native_math
