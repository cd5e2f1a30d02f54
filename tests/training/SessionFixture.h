#pragma once

#include "FakeServices.h"

#include "devices/DeviceSignals.h"
#include "engine/core/Clock.h"
#include "engine/core/MainQueue.h"
#include "framework/RuntimeAppContext.h"
#include "training/DataProvider.h"

#include <gtest/gtest.h>

namespace training {

class SessionTest : public testing::Test {
protected:
    void SetUp() override {
        engine::Clock::Get().SetManual(true);
        engine::MainQueue::Get().Clear();
    }

    void Value(double value, double secondsBefore = 0.04) {
        engine::Clock::Get().Advance(secondsBefore);
        provider->DataReceived(value);
        engine::MainQueue::Get().Run();
    }

    /// Starts a training session with a headband, and completes the calibration.
    void StartReady() {
        provider->GameStarted({});
        provider->SetGamePlayed(true);
        Calibrate();
    }

    void Calibrate() {
        provider->StartCalibration([] {});
        Value(0.5);
        Value(0.5, 3);
        provider->CalibrationDataReceived({1, 0});
        engine::MainQueue::Get().Run();
        for (int i = 0; i < services.methodology.calibrationWindow; ++i)
            Value(0.5);
        ASSERT_EQ(provider->CalibrationState(), devices::EDeviceCalibrationState::READY);
    }

    /// Adds ten samples for each second between the times `from` and `to`. The player's value is `column`, and the
    /// range that it must reach is 60 to 100.
    void Play(double from, double to, int column) {
        for (int i = 0; i <= int((to - from) * 10 + 0.5); ++i)
            provider->PushData(from + i * 0.1, 60, 100, column, true);
    }

    FakeServices services;
    std::shared_ptr<DataProvider> provider =
        std::make_shared<DataProvider>(SessionServices{services, services, services});
};

} // namespace training
