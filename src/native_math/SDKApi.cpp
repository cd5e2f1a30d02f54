#include "native_math/SDKApi.h"

#include <cstdint>
#include <stdexcept>

namespace native_math {

/// Calls a function of the library. Adds a status byte as the last argument, and throws if the library sets it to 1.
template <class Function, class... Arguments>
static auto Checked(Function* function, Arguments... arguments) {
    struct Status {
        uint8_t value = 0;
        void Check() const {
            if (value == 1)
                throw std::runtime_error("Someting went wrong!");
        }
    } status;
    if constexpr (std::is_void_v<std::invoke_result_t<Function, Arguments..., uint8_t*>>) {
        function(arguments..., &status.value);
        status.Check();
    } else {
        auto result = function(arguments..., &status.value);
        status.Check();
        return result;
    }
}

/// Returns the library's function `name`, with its type from the library's header.
#define ENTRY(name) library.Find<decltype(filters::name)>(#name)

void* SDKApi::CreateFilterList() {
    return Checked(ENTRY(create_TFilterList));
}

void SDKApi::AddFilter(void* flist, void* f) {
    Checked(ENTRY(TFilterList_AddFilter), flist, f);
}

void SDKApi::ClearFilters(void* flist) {
    Checked(ENTRY(TFilter_List_ClearFilters), flist);
}

double SDKApi::Filter(void* flist, double value) {
    return Checked(ENTRY(TFilterList_Filter), flist, value);
}

void SDKApi::FilterArray(void* flist, std::vector<double>& values) {
    Checked(ENTRY(TFilterList_Filter_array), flist, values.data(), int32_t(values.size()));
}

void SDKApi::ResetFilterList(void* flist) {
    Checked(ENTRY(TFilterList_Reset), flist);
}

void SDKApi::DeleteFilter(void* flist, int guid) {
    Checked(ENTRY(TFilterList_Delete_TFilter), flist, guid);
}

void SDKApi::DeleteList(void* flist) {
    Checked(ENTRY(delete_TFilterList), flist);
}

void* SDKApi::CreateFilterByParams(FilterParam fParams) {
    return Checked(ENTRY(create_TFilter_by_param), fParams);
}

void* SDKApi::CreateCustomFilter(const std::string& filter) {
    return Checked(ENTRY(create_custom_TFilter), filter.c_str());
}

void SDKApi::ResetFilter(void* f) {
    Checked(ENTRY(TFilter_Reset), f);
}

void SDKApi::ClearFilterParams(void* f) {
    Checked(ENTRY(TFilter_ClearParams), f);
}

void SDKApi::SetFilterParams(void* f, const std::string& fParams) {
    Checked(ENTRY(TFilter_SetParams), f, fParams.c_str());
}

double SDKApi::FilterF(void* f, double value) {
    return Checked(ENTRY(TFilter_Filter), f, value);
}

void SDKApi::FilterFArray(void* f, std::vector<double>& values) {
    Checked(ENTRY(TFilter_Filter_array), f, values.data(), int32_t(values.size()));
}

int SDKApi::getID(void* f) {
    return Checked(ENTRY(getID_TFilter), f);
}

void SDKApi::DeleteFilter(void* f) {
    Checked(ENTRY(delete_TFilter), f);
}

int SDKApi::GetPreinstalledFilterCount() {
    int32_t count = 0;
    Checked(ENTRY(get_preinstalled_filter_count), &count);
    return count;
}

void SDKApi::GetPreinstalledFilterList(std::vector<FilterParam>& fParams) {
    Checked(ENTRY(get_preinstalled_filter_list), fParams.data());
}

SDKApi& SDKApiFactory::Inst() {
    // Never destroyed, because filters may live until the process ends.
    static auto* api = new SDKApi;
    return *api;
}

#undef ENTRY

} // namespace native_math
