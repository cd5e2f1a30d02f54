#pragma once

#include "engine/core/NativeLibrary.h"
#include "filters.h"

#include <boost/describe.hpp>
#include <string>
#include <vector>

namespace filters {
BOOST_DESCRIBE_ENUM(FilterType, FtHP, FtLP, FtBandStop, FtBandPass, FtNone)
}

namespace native_math {

using filters::FilterParam;
using filters::FilterType;

struct SdkLib {
    static constexpr const char* LibNameDefault = "filters";
    static constexpr const char* LibName = "filters";
};

/// Wrapper for the filter library. Throws std::runtime_error if a call fails.
class SDKApi {
public:
    void* CreateFilterList();
    void AddFilter(void* flist, void* f);
    void ClearFilters(void* flist);
    double Filter(void* flist, double value);
    void FilterArray(void* flist, std::vector<double>& values);
    void ResetFilterList(void* flist);
    void DeleteFilter(void* flist, int guid);
    void DeleteList(void* flist);

    void* CreateFilterByParams(FilterParam fParams);
    void* CreateCustomFilter(const std::string& filter);
    void ResetFilter(void* f);
    void ClearFilterParams(void* f);
    void SetFilterParams(void* f, const std::string& fParams);
    double FilterF(void* f, double value);
    void FilterFArray(void* f, std::vector<double>& values);
    int getID(void* f);
    void DeleteFilter(void* f);

    int GetPreinstalledFilterCount();
    /// Fills `fParams` with all parameters that CreateFilterByParams() accepts. Before the call, resize `fParams` to
    /// GetPreinstalledFilterCount() elements.
    void GetPreinstalledFilterList(std::vector<FilterParam>& fParams);

private:
    engine::NativeLibrary library{SdkLib::LibName};
};

class SDKApiFactory {
public:
    static SDKApi& Inst();
};

} // namespace native_math
