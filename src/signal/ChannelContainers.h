#pragma once

#include "signal/ISensorSignalChannel.h"

#include <algorithm>
#include <functional>

/// Containers for the signal channels, and for the math providers, which analyse a signal. If several items match, a
/// search returns the first one. Main thread only.
namespace signals {

template <class TEntity>
class ChannelContainerBase {
public:
    using Item = std::shared_ptr<TEntity>;

    void AddItems(const std::vector<Item>& items) { all.insert(all.end(), items.begin(), items.end()); }
    const std::vector<Item>& items() const { return all; }

    template <class Action>
    void ForEach(Action action) const {
        for (auto& item : all)
            action(*item);
    }

protected:
    /// Returns the first item that passes the test, or null.
    template <class Test>
    Item Find(Test test) const {
        auto found = std::ranges::find_if(all, [&](auto& item) { return std::invoke(test, *item); });
        return found == all.end() ? nullptr : *found;
    }

private:
    std::vector<Item> all;
};

class SensorChannelContainer : public ChannelContainerBase<ISensorSignalChannel> {
public:
    bool IsAnySigned() const { return Find(&ISensorSignalChannel::IsSigned) != nullptr; }
    bool IsAnySignedWithFilter() const {
        return Find([](auto& channel) { return channel.IsSigned() && channel.IsFilterCreated(); }) != nullptr;
    }
    uint32_t PacketCount() const {
        uint32_t count = 0;
        ForEach([&](auto& channel) { count += channel.PacketCount(); });
        return count;
    }
    Item GetChannelFor(records::MethodType forMethod, const SensorPtr& sensor) const {
        auto family = sensor->SensFamily();
        return Find(
            [&](auto& channel) { return channel.IsSensorSupported(family) && channel.IsMethodSupported(forMethod); });
    }

    void CreateSignalFilterType(records::EDeviceSignalFilterType filterType, int samplingFreq, bool onlyForSigned) {
        ForEach([&](auto& channel) {
            if (!onlyForSigned || channel.IsSigned())
                channel.CreateSignalFilter(filterType, samplingFreq);
        });
    }
    void UnSignInput(const SensorPtr& sensor, bool checkSigned) {
        ForEach([&](auto& channel) {
            if (!checkSigned || channel.IsSigned())
                channel.UnSignSensorCallbacks(sensor);
        });
    }
    void ResetOutput() { ForEach(std::mem_fn(&ISensorSignalChannel::ResetOutCallback)); }
    void DeInit(const SensorPtr& sensor) {
        ForEach([&](auto& channel) { channel.Deinit(sensor); });
    }
};

class ChannelMathContainer : public ChannelContainerBase<IChannelMathProvider> {
public:
    bool AnyMathSigned = false; ///< true if a math provider's values have subscribers

    Item GetMathFor(records::MethodType forMethod) const {
        return Find([&](auto& math) { return math.IsMethodSupported(forMethod); });
    }
    /// Returns how many values per second the initialised math provider delivers, or -1 if no provider is initialised.
    int ResultFreq() const {
        auto math = Find(&IChannelMathProvider::IsInited);
        return math ? math->ResultFreq() : -1;
    }
    bool IsAnyDataWindowFilled() const {
        auto math = Find(&IChannelMathProvider::IsInited);
        return math && math->IsDataWindowFilled();
    }
    void ResetOutCallbacks() {
        ForEach(std::mem_fn(&IChannelMathProvider::ResetOutCallbacks));
        AnyMathSigned = false;
    }
    void DeInit() { ForEach(std::mem_fn(&IChannelMathProvider::Deinit)); }
};

} // namespace signals
