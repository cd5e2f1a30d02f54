#pragma once

#include "engine/core/Event.h"
#include "framework/phone/AndroidJavaCallback.h"

#include <boost/describe.hpp>

#include <memory>

namespace framework {

/// Turns on the simulated phone's Bluetooth, and reports its state.
class AndroidBluetoothProvider : public engine::LifetimeTracked {
public:
    enum class EBluetoothStatus : int { UNKNOWN = -1, OFF = 0, TURNING_OFF = 1, ON = 2, TURNING_ON = 3 };
    BOOST_DESCRIBE_NESTED_ENUM(EBluetoothStatus, UNKNOWN, OFF, TURNING_OFF, ON, TURNING_ON)

    AndroidBluetoothProvider();
    ~AndroidBluetoothProvider() { DeInit(); }
    AndroidBluetoothProvider(const AndroidBluetoothProvider&) = delete;

    /// Raised on the main thread.
    engine::Event<EBluetoothStatus> OnBluetoothStatusChanged;

    bool IsBluetoothEnabled() const;
    bool EnableBluetoothViaAdapter(); ///< without asking the user
    void EnableBluetoothViaIntent(); ///< asks the user first
    void DeInit();

private:
    void OnStatusCallback(int code);

    std::shared_ptr<AndroidJavaCallback> statusCallback;
};

} // namespace framework
