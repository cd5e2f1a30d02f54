#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <stdexcept>

namespace engine {

enum class NetworkState { On, Slow, Off };

/// Thrown if there is no network connection, or if it is lost.
class NetworkError : public std::runtime_error {
public:
    NetworkError() : std::runtime_error("no network connection") {}
};

/// Simulates the phone's network connection. Affects all requests, even those answered on this machine. Safe on any
/// thread.
class Network {
public:
    static Network& Get();

    NetworkState State() const { return state; }
    void SetState(NetworkState next) { state = next; }

    /// Waits as long as a transfer of this size would take, by the application's clock. Calls `onPart` repeatedly with
    /// the fraction received so far, and stops if it returns false. Returns true if the transfer was completed. Throws
    /// NetworkError if there is no connection.
    bool SimulateTransfer(uint64_t bytes, const std::function<bool(float part)>& onPart = {}) const;

    // Properties of a slow connection.

    static constexpr double secondsToAnswer = 0.5; ///< delay until the first byte
    static constexpr double bytesPerSecond = 200'000;

private:
    std::atomic<NetworkState> state = NetworkState::On;
};

} // namespace engine
