#include "devices/simulation/SignalSample.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace devices::simulation {

SignalSample::SignalSample(int freq, Generator signalAct)
    : angleStep(2 * std::numbers::pi / freq), generator(std::move(signalAct)), table(GetSignalSample(freq)) {}

double SignalSample::GetSignal(int i) const {
    return table[size_t(i >= Length() ? i % Length() : i)];
}

std::vector<double> SignalSample::GetSignalArr(int startI, int len) const {
    if (len <= 0)
        return {0.0};
    std::vector<double> values;
    for (int i = 0; i < len; ++i)
        values.push_back(GetSignal((startI + i) % Length()));
    return values;
}

std::vector<double> SignalSample::GetSignalSample(int freq) const {
    std::vector<double> values;
    for (int i = 0; i < freq; ++i)
        values.push_back(generator(i, angleStep));
    return values;
}

std::shared_ptr<SignalSample> SignalSample::GetSum(const std::shared_ptr<SignalSample>& source, double ka,
                                                   const std::vector<std::shared_ptr<SignalSample>>& signals) {
    if (!source || std::ranges::any_of(signals, [&](auto& each) { return each->Length() != source->Length(); }))
        return nullptr;
    auto data = source->table;
    for (auto& signal : signals)
        for (size_t i = 0; i < data.size(); ++i)
            data[i] += ka * signal->table[i];
    return std::make_shared<SignalSample>(std::move(data));
}

std::shared_ptr<SignalSample> SignalSample::SineWave(int samplingFreq, double freq, double peak) {
    return std::make_shared<SignalSample>(
        samplingFreq, [=](int index, double pi2freq) { return peak * std::sin(freq * index * pi2freq); });
}

void RepeatingWaveformReader::Replace(std::shared_ptr<SignalSample> replacement) {
    std::lock_guard lock(mutex);
    sample.swap(replacement);
    index = 0;
}

void RepeatingWaveformReader::Restart() {
    std::lock_guard lock(mutex);
    index = 0;
}

double RepeatingWaveformReader::NextValue(float length) {
    std::lock_guard lock(mutex);
    double value = sample->GetSignal(index);
    if (float(++index) >= length)
        index = 0;
    return value;
}

std::vector<double> RepeatingWaveformReader::NextValues(int count) {
    std::lock_guard lock(mutex);
    auto values = sample->GetSignalArr(index, count);
    index += count;
    if (index >= sample->Length())
        index = 0;
    return values;
}

} // namespace devices::simulation
