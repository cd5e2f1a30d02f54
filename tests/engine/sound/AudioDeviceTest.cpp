#include "SoundFixture.h"

#include "engine/core/Eventually.h"
#include "engine/core/Guid.h"

#include <csignal>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <sys/stat.h>
#include <unistd.h>

using namespace engine;

namespace {

/// Uses a pipe to simulate an audio device. Opening it blocks until the test reads from the pipe, like a sound server
/// that doesn't respond.
class SimulatedAudioDevice {
public:
    SimulatedAudioDevice() {
        signal(SIGPIPE, SIG_IGN);
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", path.c_str(), 1);
        mkfifo(path.c_str(), 0600);
        SoundDevice::StartAudioOutputThread();
    }
    ~SimulatedAudioDevice() { std::filesystem::remove(path); }

    /// Runs frames until a sound arrives, then closes the pipe to simulate an audio device failure. Returns false if no
    /// sound arrives before the timeout.
    bool Sounds() {
        const int ear = open(path.c_str(), O_RDONLY | O_NONBLOCK);
        const bool sounds = Eventually(
            [&] {
                float part[1000] = {};
                return read(ear, part, sizeof part) > 0 && std::ranges::max(part) > 0.1f;
            },
            [] { World::Get().RunFrame(); });
        close(ear);
        return sounds;
    }

private:
    std::filesystem::path path = std::filesystem::temp_directory_path() / Guid::New().Text();
};

/// Plays a sound while the audio device doesn't respond. Then makes it respond briefly, `answers` times. Returns true
/// if the playback position always advances, and the audio device receives the sound each time.
bool GoesOn(int answers) {
    SimulatedAudioDevice device;
    auto& source = World::Get().AddEmptyScene("test").Add("source").Add<AudioSource>();
    source.clip = AudioClip::FromBytes("tone", TestMedia{"wav", 60, {500}}.Make());
    source.clip.Length();
    source.Play();
    const auto plays = [&] {
        const double start = source.Time();
        return Eventually([&] { return source.Time() > start + 0.3; }, [] { World::Get().RunFrame(); });
    };
    bool isWell = plays();
    for (; answers > 0; --answers)
        isWell = isWell && device.Sounds() && plays();
    return isWell;
}

TEST(AudioDeviceTest, PlaybackContinuesWhileTheAudioDeviceDoesNotRespond) {
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    for (int answers : {0, 2})
        EXPECT_EXIT(exit(GoesOn(answers) ? 0 : 1), testing::ExitedWithCode(0), "") << answers;
}

/// The output thread tries to open the audio device every second, and ALSA prints errors if it doesn't exist.
TEST(AudioDeviceTest, MissingAudioDeviceCausesNoErrorMessages) {
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    const auto play = [] {
        setenv("SDL_AUDIODRIVER", "alsa", 1);
        setenv("ALSA_CARD", "99", 1);
        SoundDevice::StartAudioOutputThread();
        SoundDevice::KeepOutputOn();
        sleep(1);
        _exit(0);
    };
    EXPECT_EXIT(play(), testing::ExitedWithCode(0), testing::Eq(""));
}

/// Opening the device again would interrupt the sound. The simulated device is a file, which is emptied whenever the
/// device is opened.
TEST(AudioDeviceTest, WorkingDeviceStaysOpen) {
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    const auto play = [] {
        const auto file = std::filesystem::temp_directory_path() / Guid::New().Text();
        std::ofstream(file).close();
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
        SoundDevice::StartAudioOutputThread(1);
        SoundDevice::KeepOutputOn();
        const auto size = [&] { return std::filesystem::file_size(file); };
        bool isOpen = Eventually([&] { return size() > 0; });
        for (int i = 0; i < 20; ++i) {
            const auto before = size();
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            isOpen = isOpen && size() >= before;
        }
        std::filesystem::remove(file);
        _exit(isOpen ? 0 : 1);
    };
    EXPECT_EXIT(play(), testing::ExitedWithCode(0), "");
}

/// Searching for an audio device may block, which would delay frames.
TEST(AudioDeviceTest, MixerDoesNotSearchForAudioDevices) {
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    const auto mix = [] {
        unsetenv("ALSOFT_DRIVERS"); // the user's choice takes precedence over the application's
        setenv("ALSOFT_LOGLEVEL", "3", 1); // makes OpenAL log its settings
        SoundDevice::Get();
        exit(0);
    };
    EXPECT_EXIT(mix(), testing::ExitedWithCode(0), "drivers = \"null\"");
}

} // namespace
