#include "filters.h"

#include "common/Handles.h"
#include "Filter.h"

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <vector>

namespace filters {

namespace {

/// A chain of filters that run one after the other. It shares ownership of its filters, so a filter whose handle was
/// deleted stays in the chain.
struct Chain {
    struct Link {
        std::shared_ptr<Filter> filter;
        void* handle; ///< deleted together with the chain
    };
    std::vector<Link> links;

    double Run(double value) {
        for (auto& link : links)
            value = link.filter->Run(value);
        return value;
    }
};

// The filters are never destroyed, because a sensor's thread may still use them while the process ends.
native::Handles<Filter>& Filters() {
    static auto* filters = new native::Handles<Filter>;
    return *filters;
}

native::Handles<Chain>& Chains() {
    static auto* chains = new native::Handles<Chain>;
    return *chains;
}

void Require(bool condition) {
    if (!condition)
        throw std::invalid_argument("invalid handle or argument");
}

template <class Work>
void RunGuarded(uint8_t* status, Work&& work) noexcept {
    try {
        work();
    } catch (...) {
        if (status)
            *status = 1;
    }
}

template <class T, class Work>
void With(native::Handles<T>& objects, void* handle, uint8_t* status, Work&& work) noexcept {
    RunGuarded(status, [&] { Require(objects.Use(handle, work)); });
}

template <class T>
void FilterArray(T& object, double* values, int32_t size) {
    Require(size >= 0 && (values || size == 0));
    for (int32_t i = 0; i < size; i++)
        values[i] = object.Run(values[i]);
}

} // namespace

void* create_TFilterList(uint8_t* opSt) noexcept {
    void* handle = nullptr;
    RunGuarded(opSt, [&] { handle = Chains().Add(std::make_shared<Chain>()); });
    return handle;
}

void TFilterList_AddFilter(void* flist, void* f, uint8_t* opSt) noexcept {
    With(Chains(), flist, opSt, [&](Chain& chain) {
        auto filter = Filters().Get(f);
        Require(filter != nullptr);
        chain.links.push_back({std::move(filter), f});
    });
}

void TFilter_List_ClearFilters(void* flist, uint8_t* opSt) noexcept {
    With(Chains(), flist, opSt, [](Chain& chain) { chain.links.clear(); });
}

double TFilterList_Filter(void* flist, double value, uint8_t* opSt) noexcept {
    double result = 0;
    With(Chains(), flist, opSt, [&](Chain& chain) { result = chain.Run(value); });
    return result;
}

void TFilterList_Filter_array(void* flist, double* values, int32_t size, uint8_t* opSt) noexcept {
    With(Chains(), flist, opSt, [&](Chain& chain) { FilterArray(chain, values, size); });
}

void TFilterList_Reset(void* flist, uint8_t* opSt) noexcept {
    With(Chains(), flist, opSt, [](Chain& chain) {
        for (auto& link : chain.links)
            link.filter->Reset();
    });
}

void TFilterList_Delete_TFilter(void* flist, int32_t guid, uint8_t* opSt) noexcept {
    With(Chains(), flist, opSt, [&](Chain& chain) {
        auto found = std::ranges::find(chain.links, guid, [](auto& link) { return link.filter->Id(); });
        Require(found != chain.links.end());
        chain.links.erase(found);
    });
}

void delete_TFilterList(void* flist, uint8_t* opSt) noexcept {
    RunGuarded(opSt, [&] {
        auto chain = Chains().Get(flist);
        Require(Chains().Remove(flist));
        for (auto& link : chain->links)
            Filters().Remove(link.handle);
    });
}

void* create_TFilter_by_param(FilterParam filterParam, uint8_t* opSt) noexcept {
    void* handle = nullptr;
    RunGuarded(opSt, [&] {
        Require(std::ranges::find(PreinstalledFilters(), filterParam) != PreinstalledFilters().end());
        handle = Filters().Add(std::make_shared<Filter>(filterParam));
    });
    return handle;
}

void* create_custom_TFilter(const char* filter, uint8_t* opSt) noexcept {
    void* handle = nullptr;
    RunGuarded(opSt, [&] {
        Require(filter != nullptr);
        handle = Filters().Add(std::make_shared<Filter>(ParseFilter(filter)));
    });
    return handle;
}

void TFilter_Reset(void* f, uint8_t* opSt) noexcept {
    With(Filters(), f, opSt, [](Filter& filter) { filter.Reset(); });
}

void TFilter_ClearParams(void* f, uint8_t* opSt) noexcept {
    With(Filters(), f, opSt, [](Filter& filter) { filter.Set({FilterType::FtNone}); });
}

void TFilter_SetParams(void* f, const char* fparams, uint8_t* opSt) noexcept {
    With(Filters(), f, opSt, [&](Filter& filter) {
        Require(fparams != nullptr);
        filter.Set(ParseFilter(fparams));
    });
}

double TFilter_Filter(void* f, double value, uint8_t* opSt) noexcept {
    double result = 0;
    With(Filters(), f, opSt, [&](Filter& filter) { result = filter.Run(value); });
    return result;
}

void TFilter_Filter_array(void* f, double* values, int32_t size, uint8_t* opSt) noexcept {
    With(Filters(), f, opSt, [&](Filter& filter) { FilterArray(filter, values, size); });
}

int32_t getID_TFilter(void* f, uint8_t* opSt) noexcept {
    int32_t id = 0;
    With(Filters(), f, opSt, [&](Filter& filter) { id = filter.Id(); });
    return id;
}

void delete_TFilter(void* f, uint8_t* opSt) noexcept {
    RunGuarded(opSt, [&] { Require(Filters().Remove(f)); });
}

void get_preinstalled_filter_count(int32_t* count, uint8_t* opSt) noexcept {
    RunGuarded(opSt, [&] {
        Require(count != nullptr);
        *count = int32_t(PreinstalledFilters().size());
    });
}

void get_preinstalled_filter_list(FilterParam* fParams, uint8_t* opSt) noexcept {
    RunGuarded(opSt, [&] {
        Require(fParams != nullptr);
        std::ranges::copy(PreinstalledFilters(), fParams);
    });
}

} // namespace filters
