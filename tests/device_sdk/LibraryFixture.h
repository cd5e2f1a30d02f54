#pragma once

#include "device_sdk/Scanner.h"
#include "device_sdk/SimulatedSensors.h"
#include "engine/core/Eventually.h"
#include "native/synaptasdk2/Bench.h"

#include <mutex>

namespace device_sdk {

/// Fixture for tests with the sensor library and simulated sensors.
class Library : public testing::Test {
protected:
    Library() { SimulatedSensors::RunCommand("reset"); }
    ~Library() override {
        scanner.reset();
        SimulatedSensors::RunCommand("reset");
    }

    std::shared_ptr<ISensor> CreateSensor(SensorFamily family) {
        auto info = Find(family);
        return scanner->CreateSensor(info);
    }

    SensorInfo Find(SensorFamily family) {
        scanner = Scanner::Create({family});
        scanner->Start();
        if (!Eventually([&] { return !scanner->Sensors().empty(); }))
            throw std::runtime_error("the scanner found no sensor");
        scanner->Stop();
        return scanner->Sensors()[0];
    }

    /// Simulates the sensors that `devices` lists, in the format of the simulation's command "devices". Connects the
    /// sensor of this family, and returns it.
    template <class T>
    std::shared_ptr<T> Connect(const std::string& devices, SensorFamily family) {
        EXPECT_TRUE(SimulatedSensors::RunCommand("devices " + devices));
        auto sensor = std::dynamic_pointer_cast<T>(CreateSensor(family));
        sensor->Connect();
        return sensor;
    }

    synaptasdk2::FastClock clock{100};
    std::shared_ptr<Scanner> scanner;
};

/// Subscribes to an event, and records its data.
template <class T>
class Heard {
public:
    template <class... Args>
    explicit Heard(SensorEvent<Args...>& event) {
        event.Add(engine::Callback<const std::shared_ptr<ISensor>&, Args...>(
            [data = data](const std::shared_ptr<ISensor>&, Args... values) {
                std::lock_guard lock(data->mutex);
                (data->Take(values), ...);
            }));
    }

    /// Waits until there are at least `count` records, and returns the first `count`.
    std::vector<T> First(size_t count) const {
        std::vector<T> first;
        const bool haveArrived = Eventually([&] {
            std::lock_guard lock(data->mutex);
            if (data->all.size() >= count)
                first.assign(data->all.begin(), data->all.begin() + ptrdiff_t(count));
            return data->all.size() >= count;
        });
        if (!haveArrived)
            throw std::runtime_error("the event delivered too few records");
        return first;
    }

private:
    struct Data {
        std::mutex mutex;
        std::vector<T> all;

        void Take(const T& one) { all.push_back(one); }
        void Take(const std::vector<T>& batch) { all.insert(all.end(), batch.begin(), batch.end()); }
        template <class Other>
        void Take(const Other&) {}
    };
    const std::shared_ptr<Data> data = std::make_shared<Data>();
};

} // namespace device_sdk
