#pragma once

#include "devices/simulation/FakeSignalBase.h"

namespace devices::simulation {

/// A simulated signal that keeps its value until Set() is called.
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

/// A simulated signal that is reset to its default value whenever it is started or stopped.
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
