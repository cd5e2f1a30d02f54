#pragma once

#include "native_math/SDKApi.h"

namespace native_math {

/// One filter of the filter library. Only Dispose deletes it; one that was added to a FilterList is left to the list.
class Filter {
public:
    /// Described in the library's own words.
    explicit Filter(const std::string& filter);
    explicit Filter(const filters::FilterParam& fParams);
    Filter(const Filter&) = delete;
    Filter& operator=(const Filter&) = delete;

    void* FPtr() const { return fPtr; }
    /// What the filter was built from; all zero for one in words.
    const filters::FilterParam& FilterParam() const { return filterParam; }
    /// The id that FilterList::DeleteFilter takes.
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
