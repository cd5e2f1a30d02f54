#pragma once

#include "native_math/SDKApi.h"

namespace native_math {

/// A digital filter for signals. The native library "filters" creates and runs it. The destructor doesn't free the
/// library's filter object: call Dispose(), or add the filter to a FilterList, whose Dispose() frees it.
class Filter {
public:
    /// Creates a filter from its type, sampling rate and frequency. For example, "HP;250;4" is a high-pass filter for
    /// 250 samples per second, with a cutoff frequency of 4 Hz. filters.h describes all types.
    explicit Filter(const std::string& filter);
    explicit Filter(const filters::FilterParam& fParams);
    Filter(const Filter&) = delete;
    Filter& operator=(const Filter&) = delete;

    void* FPtr() const { return nativePtr; }
    /// Returns the parameters that the filter was created with. If it was created from a string such as "HP;250;4", all
    /// fields are 0.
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
    void* nativePtr;
};

} // namespace native_math
