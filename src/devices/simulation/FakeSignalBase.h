#pragma once

#include "devices/simulation/FakeSynaptaSDKInstance.h"
#include "engine/core/Event.h"

#include <atomic>
#include <mutex>

namespace devices::simulation {

/// One signal of a simulated device. Reports new values only between Start() and Stop().
template <class TSignal>
class FakeSignalBase : public std::enable_shared_from_this<FakeSignalBase<TSignal>> {
public:
    using Value = TSignal;

    virtual ~FakeSignalBase() = default;

    engine::Event<const TSignal&> OnSignalChanged;
    engine::Event<> OnSignalStarted;
    engine::Event<> OnSignalStopped;

    bool IsStarted() const { return isStarted; }
    TSignal LastValue() const {
        std::lock_guard lock(mutex);
        return lastValue;
    }

    /// Starts the signal. Immediately reports the latest value, on the calling thread.
    void Start() {
        isStarted = true;
        OnStart();
        auto first = LastValue();
        OnSignalStarted();
        OnSignalChanged(first);
    }

    void Stop() {
        isStarted = false;
        OnStop();
        OnSignalStopped();
    }

    void SetSignal(const TSignal& value) {
        std::lock_guard lock(mutex);
        lastValue = value;
    }

    void SetAndInvokeSignalChanged(const TSignal& value) {
        SetSignal(value);
        InvokeSignalChanged(value);
    }

    void InvokeSignalChanged(const TSignal& value) {
        if (isStarted)
            Invoke(value);
    }

protected:
    virtual void OnStart() = 0;
    virtual void OnStop() = 0;

private:
    /// Queues an OnSignalChanged event for the main thread. If Stop() is called in the meantime, the event is still
    /// raised.
    void Invoke(const TSignal& value) {
        FakeSynaptaSDKInstance::RunInMain([self = this->shared_from_this(), value] { self->OnSignalChanged(value); });
    }

    mutable std::mutex mutex;
    TSignal lastValue{};
    std::atomic<bool> isStarted = false;
};

} // namespace devices::simulation
