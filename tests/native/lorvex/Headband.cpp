#include "../synaptasdk2/Bench.h"
#include "Session.h"

#include <condition_variable>
#include <deque>
#include <mutex>

namespace {

/// Receives the headband's samples on the library's thread. The test takes them one by one with Next().
class Stream {
public:
    static void Add(synaptasdk2::SdkHandle, const synaptasdk2::VeltraSignalData* data, int32_t count, void* user) {
        auto& stream = *static_cast<Stream*>(user);
        std::lock_guard lock(stream.mutex);
        for (auto* each = data; each != data + count; ++each)
            stream.samples.push_back({each->O1, each->O2, each->T3, each->T4});
        stream.changed.notify_one();
    }

    Brain::Sample Next() {
        std::unique_lock lock(mutex);
        if (!changed.wait_for(lock, std::chrono::seconds(20), [&] { return !samples.empty(); }))
            throw std::runtime_error("the headband has sent no samples for 20 s");
        auto sample = samples.front();
        samples.pop_front();
        return sample;
    }

private:
    std::mutex mutex;
    std::condition_variable changed;
    std::deque<Brain::Sample> samples;
};

class HeadbandTest : public synaptasdk2::SensorTest {
protected:
    /// Advances the stopped clock by `seconds`, and runs the session with the samples of this time. So the session
    /// never gets samples from before the latest command, even on a slow machine. Returns the median relaxation in the
    /// second half.
    double Run(double seconds) {
        clock.Advance(seconds);
        const auto values = session.Run([&] { return stream.Next(); }, seconds);
        return Median({values.begin() + values.size() / 2, values.end()});
    }

    Stream stream;
    Session session;
};

} // namespace

TEST_F(HeadbandTest, RelaxingRaisesTheValueAndConcentratingLowersIt) {
    auto sensor = MakeConnected("3");
    synaptasdk2::SdkHandle registration = 0;
    clock.Stop();
    synaptasdk2::runSimulationCommand("relax 0.3");
    synaptasdk2::runSimulationCommand("focus 0.2");
    ASSERT_TRUE(addSignalDataCallbackVeltra(sensor, Stream::Add, &registration, &stream, &status));
    ASSERT_TRUE(execCommandSensor(sensor, synaptasdk2::SensorCommand::CommandStartSignal, &status));

    Run(3);
    session.StartCalibration();
    Run(15);
    EXPECT_TRUE(session.IsCalibrated());
    EXPECT_NEAR(Run(10), 50, 10);
    synaptasdk2::runSimulationCommand("relax 0.7");
    EXPECT_GT(Run(15), 70);
    synaptasdk2::runSimulationCommand("relax 0.3");
    synaptasdk2::runSimulationCommand("focus 0.9");
    EXPECT_LT(Run(15), 30);
    synaptasdk2::removeSignalDataCallbackVeltra(registration);
}
