#pragma once

#include "devices/simulation/FakeSignalBase.h"

namespace devices::simulation {

/// Base class of simulated signals that don't generate values themselves. Call Set() to change the value.
template <class TSignal>
class FakeFixedSignalBase : public FakeSignalBase<TSignal> {
public:
    void Set(const TSignal& value) {
        if (ValidateSignalValue(value))
            this->SetAndInvokeSignalChanged(value);
    }

protected:
    virtual bool ValidateSignalValue(const TSignal&) const { return true; }
};

/// A simulated signal whose value is changed by calling Set(). Starting or stopping the signal restores the default
/// value.
template <class TSignal>
class FakeFixedSignal : public FakeFixedSignalBase<TSignal> {
public:
    explicit FakeFixedSignal(TSignal defaultValue) : firstValue(std::move(defaultValue)) {
        this->SetSignal(firstValue);
    }

protected:
    void OnStart() override { this->SetSignal(firstValue); }
    void OnStop() override { this->SetSignal(firstValue); }

private:
    const TSignal firstValue;
};

} // namespace devices::simulation
