#pragma once

#include "native_math/FilterList.h"
#include "records/EDeviceSignalFilterType.h"

#include <memory>
#include <optional>
#include <span>

namespace signals {

/// A chain of digital filters for one signal. It keeps its state between packets.
class SignalFilter {
public:
    SignalFilter() { InitFilters(); }
    virtual ~SignalFilter() { DisposeChain(); }
    SignalFilter(const SignalFilter&) = delete;
    SignalFilter& operator=(const SignalFilter&) = delete;

    virtual bool IsInited() const { return chain && !chain->IsDisposed(); }
    virtual double Process(double data) { return chain->Filter(data); }
    virtual void ProcessArray(std::vector<double>& data) { chain->FilterArray(data); }
    virtual void Dispose() { DisposeChain(); }
    virtual void InitFilters(); ///< creates an empty chain, which doesn't change the signal

    /// Adds a filter from PreinstalledFilters::List(). Returns false if this fails, for example because the list has no
    /// filter with these parameters.
    virtual bool AddFilter(int samplingFreq, filters::FilterType type, double neededFilterCutOffFreq);
    /// Adds a filter that removes mains hum of 50 or 60 Hz, depending on `type`. Does nothing if `type` is NONE.
    void AddFilterForType(records::EDeviceSignalFilterType type, int samplingFreq);
    /// Adds a high-pass and a low-pass filter. Omits a filter if its frequency is negative.
    void AddHpLpFilters(int samplingFreq, int lowFreq, int hightFreq);

    static std::optional<filters::FilterParam> GetDefaultFilterParam(int samplingFreq, filters::FilterType type,
                                                                     double filterCutOffFreq);

protected:
    struct NoChainTag {};
    explicit SignalFilter(NoChainTag) {}

private:
    void DisposeChain();

    std::unique_ptr<native_math::FilterList> chain;
};

/// A filter that doesn't change the signal.
class FakeSignalFilter final : public SignalFilter {
public:
    FakeSignalFilter() : SignalFilter(NoChainTag()) {}

    bool IsInited() const override { return true; }
    double Process(double data) override { return data; }
    void ProcessArray(std::vector<double>&) override {}
    void Dispose() override {}
    void InitFilters() override {}
    bool AddFilter(int, filters::FilterType, double) override { return true; }
};

} // namespace signals
