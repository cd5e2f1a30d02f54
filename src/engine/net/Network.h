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

/// The network connection of the simulated phone, which can be on, slow or off. It affects all requests, even for URLs
/// that the application serves itself. Thread-safe.
class Network {
public:
    static Network& Get();

    NetworkState State() const { return state; }
    void SetState(NetworkState next) { state = next; }

    /// Waits as long as a transfer of this size would take, measured with the application's clock. Calls `onProgress`
    /// repeatedly with the fraction received so far, and stops if `onProgress` returns false. Returns true if the
    /// transfer was completed. Throws NetworkError if there is no connection.
    bool SimulateTransfer(uint64_t bytes, const std::function<bool(float fraction)>& onProgress = {}) const;

    // Delay and speed of the simulated connection in the state NetworkState::Slow.

    static constexpr double slowResponseDelay = 0.5; ///< seconds until the first byte arrives
    static constexpr double slowBytesPerSecond = 200'000;

private:
    std::atomic<NetworkState> state = NetworkState::On;
};

} // namespace engine
