#pragma once

#include "devices/simulation/FakeSignalBase.h"

namespace devices::simulation {

/// A value that changes only when somebody sets it.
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

/// One that begins anew with every start and stop.
template <class TSignal>
class FakeFixedSignal : public FakeFixedSignalBase<TSignal> {
public:
    explicit FakeFixedSignal(TSignal defaultValue) : _defaultValue(std::move(defaultValue)) {
        this->SetSignal(_defaultValue);
    }

protected:
    void OnStart() override { this->SetSignal(_defaultValue); }
    void OnStop() override { this->SetSignal(_defaultValue); }

private:
    const TSignal _defaultValue;
};

} // namespace devices::simulation
