#pragma once

#include <cstddef>
#include <cstdint>

/// Digital filters and filter chains, in double precision. The last argument of every call is a status byte, which is
/// set to 1 if the call fails and is otherwise unchanged. Calls fail if a handle is zero, unknown or deleted.
///
/// A filter is described by "KIND;RATE;FREQUENCY", for example "HP;250;4". KIND is HP (high-pass), LP (low-pass), BS
/// (band-stop) or BP (band-pass). RATE is the sampling rate in hertz. FREQUENCY is the cutoff frequency in hertz, or
/// the middle of the band, which is about 10 Hz wide. The description "NONE" creates a filter that changes nothing.
namespace filters {

enum class FilterType : uint8_t { FtHP = 0, FtLP = 1, FtBandStop = 2, FtBandPass = 3, FtNone = 4 };

struct FilterParam {
    FilterType type = FilterType::FtHP;
    int32_t samplingFreq = 0; ///< hertz
    double cutoffFreq = 0; ///< hertz

    bool operator==(const FilterParam&) const = default;
};

static_assert(sizeof(FilterParam) == 16);
static_assert(offsetof(FilterParam, type) == 0);
static_assert(offsetof(FilterParam, samplingFreq) == 4);
static_assert(offsetof(FilterParam, cutoffFreq) == 8);

#define FILTERS_CALL extern "C" __attribute__((visibility("default")))

/// Creates a chain, which runs its filters in the order in which they were added. An empty chain returns its input
/// unchanged.
FILTERS_CALL void* create_TFilterList(uint8_t* opSt) noexcept;
FILTERS_CALL void TFilterList_AddFilter(void* flist, void* f, uint8_t* opSt) noexcept;
/// Removes all filters from the chain, without deleting them.
FILTERS_CALL void TFilter_List_ClearFilters(void* flist, uint8_t* opSt) noexcept;
FILTERS_CALL double TFilterList_Filter(void* flist, double value, uint8_t* opSt) noexcept;
FILTERS_CALL void TFilterList_Filter_array(void* flist, double* values, int32_t size, uint8_t* opSt) noexcept;
FILTERS_CALL void TFilterList_Reset(void* flist, uint8_t* opSt) noexcept;
/// Removes the filter with this ID from the chain, without deleting it.
FILTERS_CALL void TFilterList_Delete_TFilter(void* flist, int32_t guid, uint8_t* opSt) noexcept;
/// Deletes the chain and the filters in it.
FILTERS_CALL void delete_TFilterList(void* flist, uint8_t* opSt) noexcept;

/// Creates a filter. Fails unless get_preinstalled_filter_list() contains these parameters.
FILTERS_CALL void* create_TFilter_by_param(FilterParam filterParam, uint8_t* opSt) noexcept;
FILTERS_CALL void* create_custom_TFilter(const char* filter, uint8_t* opSt) noexcept;
/// Resets the filter's state, but keeps its parameters.
FILTERS_CALL void TFilter_Reset(void* f, uint8_t* opSt) noexcept;
/// Clears the parameters. The filter then returns its input unchanged.
FILTERS_CALL void TFilter_ClearParams(void* f, uint8_t* opSt) noexcept;
FILTERS_CALL void TFilter_SetParams(void* f, const char* fparams, uint8_t* opSt) noexcept;
FILTERS_CALL double TFilter_Filter(void* f, double value, uint8_t* opSt) noexcept;
FILTERS_CALL void TFilter_Filter_array(void* f, double* values, int32_t size, uint8_t* opSt) noexcept;
FILTERS_CALL int32_t getID_TFilter(void* f, uint8_t* opSt) noexcept;
/// Deletes the filter's handle. Chains that contain the filter continue to use it.
FILTERS_CALL void delete_TFilter(void* f, uint8_t* opSt) noexcept;

FILTERS_CALL void get_preinstalled_filter_count(int32_t* count, uint8_t* opSt) noexcept;
/// Fills the array `fParams` with all parameters that create_TFilter_by_param() accepts. The array must have space for
/// get_preinstalled_filter_count() elements.
FILTERS_CALL void get_preinstalled_filter_list(FilterParam* fParams, uint8_t* opSt) noexcept;

#undef FILTERS_CALL

} // namespace filters
