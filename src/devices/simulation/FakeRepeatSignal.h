#pragma once

#include "devices/simulation/FakeSignalBase.h"
#include "engine/core/Clock.h"
#include "engine/core/Worker.h"

#include <functional>
#include <vector>

namespace devices::simulation {

/// A simulated signal with its own thread, which produces new values at a fixed rate until the signal is stopped.
template <class TSignal>
class FakeRepeatSignalBase : public FakeSignalBase<TSignal> {
public:
    explicit FakeRepeatSignalBase(float updateFreq) : nominalTicksPerSecond(updateFreq) {
        this->OnSignalStarted.Add(engine::Callback<>([this] { InitUpdate(); }));
        this->OnSignalStopped.Add(engine::Callback<>([this] { StopUpdate(); }));
    }
    // Derived classes must call StopUpdate() in their destructors too, because the thread uses their members.
    ~FakeRepeatSignalBase() override { StopUpdate(); }

    float UpdateFreq() const { return nominalTicksPerSecond; }
    void SetNewFreq(float updateFreq) {
        nominalTicksPerSecond = ValidateChangedFreq(updateFreq);
        updateDelay = GetUpdateDelay(nominalTicksPerSecond);
    }
    /// Returns the time between two calls of OnUpdateTick(), in milliseconds. Simulated sensors send half as many
    /// samples per second as real ones, so this time is twice the period of `freq`.
    static int GetUpdateDelay(float freq) { return int(1000.0f / freq * 2.0f); }

    virtual void UpValue() = 0;
    virtual void DownValue() = 0;

protected:
    /// Prepares the signal for the new sampling rate `updateFreq`. Returns the new tick rate, which is lower than
    /// `updateFreq` if each tick produces several samples.
    virtual float ValidateChangedFreq(float updateFreq) = 0;
    virtual void OnUpdateTick(int newValuesCount) = 0;

    void StopUpdate() { ReplaceThread({}); }

private:
    void InitUpdate() {
        StopUpdate();
        updateDelay = nominalTicksPerSecond > 0 ? GetUpdateDelay(nominalTicksPerSecond) : 0;
        if (nominalTicksPerSecond > 0)
            ReplaceThread(engine::WorkerThread("fake signal", [this](std::stop_token stop) { UpdateTick(stop); }));
    }

    /// Swaps the worker thread with `other`. Locks a mutex, because several threads may start and stop a signal. The
    /// mutex is released before `other` is destroyed, so waiting for the old thread to end doesn't block other callers.
    void ReplaceThread(engine::WorkerThread other) {
        std::lock_guard lock(threadMutex);
        std::swap(thread, other);
    }

    void UpdateTick(std::stop_token stop) {
        while (this->IsStarted() && engine::Clock::Get().Sleep(updateDelay / 1000.0, stop))
            OnUpdateTick(1);
    }

    std::atomic<float> nominalTicksPerSecond;
    std::atomic<int> updateDelay = 0;
    std::mutex threadMutex;
    engine::WorkerThread thread;
};

/// A signal that computes each value from the previous one.
template <class TSignal>
class FakeRepeatActionSignal : public FakeRepeatSignalBase<std::vector<TSignal>> {
public:
    using NextValueFunction = std::function<TSignal(const TSignal&)>;

    FakeRepeatActionSignal(float updateFreq, TSignal firstValue, NextValueFunction rule)
        : FakeRepeatSignalBase<std::vector<TSignal>>(updateFreq), rule(std::move(rule)) {
        this->SetSignal({std::move(firstValue)});
    }
    ~FakeRepeatActionSignal() override { this->StopUpdate(); }

    void UpValue() override {}
    void DownValue() override {}

protected:
    void OnStart() override {}
    void OnStop() override {}
    float ValidateChangedFreq(float updateFreq) override { return updateFreq; }
    void OnUpdateTick(int newValuesCount) override {
        auto last = this->LastValue().back();
        std::vector<TSignal> values;
        for (int i = 0; i < newValuesCount; ++i)
            values.push_back(last = rule(last));
        this->SetAndInvokeSignalChanged(values);
    }

private:
    const NextValueFunction rule;
};

} // namespace devices::simulation
