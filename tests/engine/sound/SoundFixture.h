#pragma once

#include "engine/core/Clock.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioListener.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/SoundDevice.h"
#include "engine/sound/TestMedia.h"

#include <gtest/gtest.h>

/// Plays a scene with a manual clock, and measures its sound.
class SoundFixture : public testing::Test {
protected:
    static constexpr double full = 0.21; ///< loudness of a single tone at full volume, as the RMS of its samples

    struct Heard {
        double left = 0; ///< loudness of the left channel, as the RMS of its samples
        double right = 0;
        double tone = 0; ///< frequency of the left channel, in Hz
        double step = 0; ///< largest difference between successive samples of the left channel; clicks make it high
    };

    void SetUp() override {
        engine::Clock::Get().SetManual(true);
        engine::Clock::Get().BeginFrame();
        engine::AudioListener::SetVolume(1);
    }
    void TearDown() override { engine::World::Get().UnloadAll(); }

    /// Runs the scene for `seconds`. Measures only the second half of the sound, because changed settings don't take
    /// effect at once.
    static Heard Listen(double seconds) {
        constexpr double frame = 0.02;
        std::vector<float> heard;
        for (int i = 0, count = int(std::lround(seconds / frame)); i < count; ++i) {
            engine::Clock::Get().Advance(frame);
            engine::Clock::Get().BeginFrame();
            engine::World::Get().RunFrame();
            std::vector<float> part(size_t(frame * engine::SoundDevice::rate) * 2);
            engine::SoundDevice::Get().Render(part);
            heard.insert(heard.end(), part.begin(), part.end());
        }
        return Measure({heard.begin() + long(heard.size() / 4 * 2), heard.end()});
    }

    static engine::AudioClip Tone(double seconds, double hertz = 500) {
        return engine::AudioClip::FromBytes("tone", TestMedia{"wav", seconds, {hertz}}.Make());
    }

    engine::Scene& scene = engine::World::Get().AddEmptyScene("test");

private:
    static Heard Measure(const std::vector<float>& samples) {
        Heard result;
        size_t rises = 0, count = samples.size() / 2;
        for (size_t i = 0; i < count; ++i) {
            result.left += samples[i * 2] * samples[i * 2];
            result.right += samples[i * 2 + 1] * samples[i * 2 + 1];
            if (i == 0)
                continue;
            rises += samples[i * 2] > 0 && samples[i * 2 - 2] <= 0;
            result.step = std::max(result.step, double(std::abs(samples[i * 2] - samples[i * 2 - 2])));
        }
        result.left = std::sqrt(result.left / double(count));
        result.right = std::sqrt(result.right / double(count));
        result.tone = double(rises) * engine::SoundDevice::rate / double(count);
        return result;
    }
};
