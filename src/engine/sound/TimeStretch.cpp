#include "engine/sound/TimeStretch.h"

#include <SoundTouch.h>

#include <cmath>

namespace engine {

TimeStretch::TimeStretch() : stretcher(std::make_unique<soundtouch::SoundTouch>()) {}
TimeStretch::~TimeStretch() = default;

TimeStretch::TimedSamples TimeStretch::Process(const Samples& samples, double time, double tempo) {
    constexpr double maxGap = 0.05; // seconds between the end of the previous samples and the start of the new ones
    if (std::abs(time - end) > maxGap)
        stretcher->clear();
    stretcher->setChannels(unsigned(samples.channels));
    stretcher->setSampleRate(unsigned(samples.rate));
    stretcher->setTempo(tempo);
    std::vector<float> sound(samples.data.begin(), samples.data.end());
    stretcher->putSamples(sound.data(), unsigned(sound.size()) / unsigned(samples.channels));
    end = time + samples.Seconds();

    TimedSamples result{{{}, samples.channels, samples.rate}};
    sound.resize(stretcher->numSamples() * size_t(samples.channels));
    stretcher->receiveSamples(sound.data(), stretcher->numSamples());
    for (float value : sound)
        result.samples.data.push_back(int16_t(std::lround(std::clamp(value, -32768.f, 32767.f))));
    const double waiting = double(stretcher->numUnprocessedSamples()) / samples.rate;
    result.time = end - waiting - result.samples.Seconds() * tempo;
    return result;
}

} // namespace engine
