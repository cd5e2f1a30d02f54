#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <vector>

namespace devices::simulation {

/// A waveform that repeats, normally one second long.
class SignalSample {
public:
    /// From the place in the table, and from 2 pi divided by its length.
    using Generator = std::function<double(int index, double pi2freq)>;

    SignalSample(int freq, Generator signalAct);
    explicit SignalSample(std::vector<double> data) : table(std::move(data)) {}

    int Length() const { return int(table.size()); }
    double GetSignal(int i) const;
    /// So many values, from the beginning again at the end. A single 0 when none are asked for.
    std::vector<double> GetSignalArr(int startI, int len) const;
    std::vector<double> GetSignalSample(int freq) const;

    /// The source with a share of each other signal. None when their lengths differ.
    static std::shared_ptr<SignalSample> GetSum(const std::shared_ptr<SignalSample>& source, double ka,
                                                const std::vector<std::shared_ptr<SignalSample>>& signals);
    /// A sine of `freq` Hz, with a peak of `peak`.
    static std::shared_ptr<SignalSample> Tone(int samplingFreq, double freq, double peak);

private:
    double angleStep = 0;
    Generator generator;
    std::vector<double> table;
};

/// A waveform that is read on and on while others may put another in its place.
class SampleReader {
public:
    void Replace(std::shared_ptr<SignalSample> sample);
    void Restart();
    double Next(float length); ///< begins again after `length` values
    std::vector<double> NextPack(int count);

private:
    std::mutex mutex;
    std::shared_ptr<SignalSample> sample;
    int index = 0;
};

} // namespace devices::simulation
