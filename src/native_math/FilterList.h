#pragma once

#include "native_math/Filter.h"

namespace native_math {

/// A chain of filters. Dispose() deletes the chain and its filters; the destructor doesn't.
class FilterList {
public:
    FilterList();
    FilterList(const FilterList&) = delete;
    FilterList& operator=(const FilterList&) = delete;

    bool IsDisposed() const { return disposed; }

    /// Adds a filter. Filters run in the order in which they were added.
    void AddFilter(const native_math::Filter& filter);
    void ClearFilters();
    void DeleteFilter(int guid);
    double Filter(double value);
    void FilterArray(std::vector<double>& values);
    void Reset();
    void Dispose();

private:
    bool disposed = false;
    void* flPtr;
};

} // namespace native_math
