#pragma once

#include "native_math/SDKApi.h"

namespace native_math {

/// Wraps a filter object of the filter library. The destructor doesn't free this object: call Dispose(), or add the
/// filter to a FilterList, whose Dispose() frees it.
class Filter {
public:
    /// Creates a filter from a description in the library's format, such as "HP;250;4".
    explicit Filter(const std::string& filter);
    explicit Filter(const filters::FilterParam& fParams);
    Filter(const Filter&) = delete;
    Filter& operator=(const Filter&) = delete;

    void* FPtr() const { return fPtr; }
    /// Returns the parameters that the filter was created with; all zero if it was created from a description.
    const filters::FilterParam& FilterParam() const { return filterParam; }
    /// Returns the ID for FilterList::DeleteFilter().
    int GetGUID();

    double FilterValue(double value);
    void FilterArray(std::vector<double>& values);
    void Reset();
    void ClearParams();
    void SetParams(const std::string& fParams);
    void Dispose();

private:
    bool disposed = false;
    filters::FilterParam filterParam;
    void* fPtr;
};

} // namespace native_math
