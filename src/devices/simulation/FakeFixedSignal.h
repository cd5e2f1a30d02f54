#pragma once

#include "devices/simulation/FakeSignalBase.h"

namespace devices::simulation {

/// A signal whose value changes only when it is set.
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

/// A signal that returns to its default value at every start and stop.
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
