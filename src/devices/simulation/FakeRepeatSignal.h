#pragma once

#include "devices/simulation/FakeSignalBase.h"
#include "engine/core/Clock.h"
#include "engine/core/Worker.h"

#include <functional>
#include <vector>

namespace devices::simulation {

/// Makes new values at a fixed pace while it is started, on a thread of its own.
template <class TSignal>
class FakeRepeatSignalBase : public FakeSignalBase<TSignal> {
public:
    explicit FakeRepeatSignalBase(float updateFreq) : ticksPerSecond(updateFreq) {
        this->OnSignalStarted.Add(engine::Callback<>([this] { InitUpdate(); }));
        this->OnSignalStopped.Add(engine::Callback<>([this] { StopUpdate(); }));
    }
    // A derived class ends its loop before its own members go.
    ~FakeRepeatSignalBase() override { StopUpdate(); }

    float UpdateFreq() const { return ticksPerSecond; } ///< ticks a second
    void SetNewFreq(float updateFreq) {
        ticksPerSecond = ValidateChangedFreq(updateFreq);
        updateDelay = GetUpdateDelay(ticksPerSecond);
    }
    /// Milliseconds before each tick: twice the nominal time.
    static int GetUpdateDelay(float freq) { return int(1000.0f / freq * 2.0f); }

    virtual void UpValue() = 0;
    virtual void DownValue() = 0;

protected:
    /// Prepares for another rate, and gives the ticks a second that it means.
    virtual float ValidateChangedFreq(float updateFreq) = 0;
    virtual void OnUpdateTick(int newValuesCount) = 0;

    void StopUpdate() { ReplaceLoop({}); }

private:
    void InitUpdate() {
        StopUpdate();
        updateDelay = ticksPerSecond > 0 ? GetUpdateDelay(ticksPerSecond) : 0;
        if (ticksPerSecond > 0)
            ReplaceLoop(engine::Loop("fake signal", [this](std::stop_token stop) { UpdateTick(stop); }));
    }

    /// A source may be started and stopped by several threads. The former loop ends outside the lock.
    void ReplaceLoop(engine::Loop other) {
        std::lock_guard lock(loopMutex);
        std::swap(loop, other);
    }

    void UpdateTick(std::stop_token stop) {
        while (this->IsStarted() && engine::Clock::Get().Sleep(updateDelay / 1000.0, stop))
            OnUpdateTick(1);
    }

    std::atomic<float> ticksPerSecond;
    std::atomic<int> updateDelay = 0;
    std::mutex loopMutex;
    engine::Loop loop;
};

/// Each value follows from the one before.
template <class TSignal>
class FakeRepeatActionSignal : public FakeRepeatSignalBase<std::vector<TSignal>> {
public:
    using Rule = std::function<TSignal(const TSignal&)>;

    FakeRepeatActionSignal(float updateFreq, TSignal firstValue, Rule rule)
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
    const Rule rule;
};

} // namespace devices::simulation
