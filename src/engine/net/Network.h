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
    NetworkError() : std::runtime_error("no connection to the network") {}
};

/// Simulates the phone's network connection. Affects all requests, even those answered on this machine. Any thread.
class Network {
public:
    static Network& Get();

    NetworkState State() const { return state; }
    void SetState(NetworkState next) { state = next; }

    /// Waits as long as a transfer of this size takes, by the clock. Calls `onPart` with the fraction that has arrived,
    /// and stops if that returns false. Returns true when everything has arrived. Throws NetworkError.
    bool SimulateTransfer(uint64_t bytes, const std::function<bool(float part)>& onPart = {}) const;

    // Properties of a slow connection.

    static constexpr double secondsToAnswer = 0.5; ///< until the first byte
    static constexpr double bytesPerSecond = 200'000;

private:
    std::atomic<NetworkState> state = NetworkState::On;
};

} // namespace engine
