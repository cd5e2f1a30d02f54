#pragma once

#include "framework/phone/AndroidJavaCallback.h"

#include <functional>
#include <memory>
#include <string>

namespace framework {

/// The system's service for pairing Bluetooth devices, which are identified by their addresses.
class IBondService {
public:
    virtual ~IBondService() = default;
    virtual bool CheckBond(const std::string& address) = 0;
    virtual int GetBondStatus(const std::string& address) = 0;
    /// Starts pairing with the device. Returns false if pairing can't be started. The callback receives the final bond
    /// state or an error.
    virtual bool CreateBond(const std::string& address, std::shared_ptr<AndroidJavaCallback> callback) = 0;
};

/// Pairs the simulated phone with Bluetooth devices.
class AndroidBondProvider {
public:
    const int BOND_NONE = 10;
    const int BOND_BONDING = 11;
    const int BOUND_BOUNDED = 12;

    /// If `service` is null, pairing always succeeds, and paired devices are remembered while the application runs.
    explicit AndroidBondProvider(std::shared_ptr<IBondService> service = nullptr);

    bool CheckInBoundedDevices(const std::string& address) { return service->CheckBond(address); }
    int GetBond(const std::string& address) { return service->GetBondStatus(address); }
    bool CheckNotBound(const std::string& address) { return GetBond(address) == BOND_NONE; }
    bool CheckBounding(const std::string& address) { return GetBond(address) == BOND_BONDING; }
    bool CheckBounded(const std::string& address) { return GetBond(address) == BOUND_BOUNDED; }

    /// Starts pairing with a Bluetooth device. Returns false if pairing can't be started. Otherwise, calls `onDone` or
    /// `onError` later, on another thread.
    bool CreateBond(const std::string& address, std::function<void()> onDone,
                    std::function<void(const std::string&)> onError);

private:
    std::shared_ptr<IBondService> service;
};

} // namespace framework
