#include "signal/SignalFilter.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "native_math/PreinstalledFilters.h"

#include <algorithm>

namespace signals {

using engine::Format;
using filters::FilterType;
using records::EDeviceSignalFilterType;

static const char* Name(FilterType type) {
    constexpr const char* names[] = {"FtHP", "FtLP", "FtBandStop", "FtBandPass", "FtNone"};
    return names[int(type)];
}

void SignalFilter::DisposeChain() {
    if (chain)
        chain->Dispose();
    chain = nullptr;
}

void SignalFilter::InitFilters() {
    DisposeChain();
    chain = std::make_unique<native_math::FilterList>();
}

std::optional<filters::FilterParam> SignalFilter::GetDefaultFilterParam(int samplingFreq, FilterType type,
                                                                        double filterCutOffFreq) {
    auto ready = native_math::PreinstalledFilters::List();
    auto found = std::ranges::find(ready, filters::FilterParam{type, samplingFreq, filterCutOffFreq});
    return found == ready.end() ? std::nullopt : std::optional(*found);
}

bool SignalFilter::AddFilter(int samplingFreq, FilterType type, double neededFilterCutOffFreq) {
    try {
        if (auto param = GetDefaultFilterParam(samplingFreq, type, neededFilterCutOffFreq)) {
            chain->AddFilter(native_math::Filter(*param));
            return true;
        }
        engine::Log::Error(Format("[SignalFilter][AddFilter] Default filter {0}/{1}/{2} not found", samplingFreq,
                                  Name(type), neededFilterCutOffFreq));
    } catch (...) {
        engine::Log::Error(Format("[SignalFilter][AddFilter] Cant add {0}/{1}/{2} filter, error {3}", samplingFreq,
                                  Name(type), neededFilterCutOffFreq, engine::ErrorText()));
    }
    return false;
}

void SignalFilter::AddFilterForType(EDeviceSignalFilterType type, int samplingFreq) {
    if (type != EDeviceSignalFilterType::NONE)
        AddFilter(samplingFreq, FilterType::FtBandStop, type == EDeviceSignalFilterType::BS_HZ50 ? 50 : 60);
}

void SignalFilter::AddHpLpFilters(int samplingFreq, int lowFreq, int hightFreq) {
    if (lowFreq >= 0)
        AddFilter(samplingFreq, FilterType::FtHP, lowFreq);
    if (hightFreq >= 0)
        AddFilter(samplingFreq, FilterType::FtLP, hightFreq);
}

} // namespace signals
