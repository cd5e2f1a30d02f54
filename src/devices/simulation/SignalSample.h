#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <vector>

namespace devices::simulation {

/// A repeating waveform, normally one second long.
class SignalSample {
public:
    /// Computes the value at `index`. `pi2freq` is 2 pi divided by the number of values in the waveform.
    using Generator = std::function<double(int index, double pi2freq)>;

    SignalSample(int freq, Generator signalAct);
    explicit SignalSample(std::vector<double> data) : table(std::move(data)) {}

    int Length() const { return int(table.size()); }
    double GetSignal(int i) const;
    /// Returns `len` values, starting at `startI`. After the last value of the waveform, continues with the first one.
    /// Returns a single 0 if `len` isn't positive.
    std::vector<double> GetSignalArr(int startI, int len) const;
    std::vector<double> GetSignalSample(int freq) const;

    /// Returns `source` + `ka` * (the sum of `signals`), or null if the waveforms differ in length.
    static std::shared_ptr<SignalSample> GetSum(const std::shared_ptr<SignalSample>& source, double ka,
                                                const std::vector<std::shared_ptr<SignalSample>>& signals);
    /// Returns a sine wave of `freq` Hz with the amplitude `peak`.
    static std::shared_ptr<SignalSample> SineWave(int samplingFreq, double freq, double peak);

private:
    double angleStep = 0;
    Generator generator;
    std::vector<double> table;
};

/// Reads a waveform value by value, and repeats it endlessly. Thread-safe, so another thread can replace the waveform.
class RepeatingWaveformReader {
public:
    void Replace(std::shared_ptr<SignalSample> sample);
    void Restart();
    double NextValue(float length); ///< returns the next value; after `length` values, continues with the first one
    std::vector<double> NextValues(int count);

private:
    std::mutex mutex;
    std::shared_ptr<SignalSample> sample;
    int index = 0;
};

} // namespace devices::simulation
