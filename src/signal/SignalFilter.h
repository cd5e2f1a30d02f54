#pragma once

#include "native_math/FilterList.h"
#include "records/EDeviceSignalFilterType.h"

#include <memory>
#include <optional>
#include <span>

namespace signals {

/// A chain of digital filters that one signal runs through. Its state runs on from packet to packet.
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
    virtual void InitFilters(); ///< an empty chain, which changes nothing

    /// False for a filter that the library does not have ready; the chain then does without it.
    virtual bool AddFilter(int samplingFreq, filters::FilterType type, double neededFilterCutOffFreq);
    /// Against the hum of the mains.
    void AddFilterForType(records::EDeviceSignalFilterType type, int samplingFreq);
    /// A high-pass, then a low-pass; below 0 there is none.
    void AddHpLpFilters(int samplingFreq, int lowFreq, int hightFreq);

    static std::optional<filters::FilterParam> GetDefaultFilterParam(int samplingFreq, filters::FilterType type,
                                                                     double filterCutOffFreq);

protected:
    struct NoChain {};
    explicit SignalFilter(NoChain) {}

private:
    void DisposeChain();

    std::unique_ptr<native_math::FilterList> chain;
};

/// Lets everything pass.
class FakeSignalFilter final : public SignalFilter {
public:
    FakeSignalFilter() : SignalFilter(NoChain()) {}

    bool IsInited() const override { return true; }
    double Process(double data) override { return data; }
    void ProcessArray(std::vector<double>&) override {}
    void Dispose() override {}
    void InitFilters() override {}
    bool AddFilter(int, filters::FilterType, double) override { return true; }
};

} // namespace signals
