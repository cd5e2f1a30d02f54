#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <stdexcept>

namespace engine {

enum class NetworkState { On, Slow, Off };

/// There is no way to the network, or it broke off.
class NetworkError : public std::runtime_error {
public:
    NetworkError() : std::runtime_error("no connection to the network") {}
};

/// The phone's way to the network. Whatever would go that way obeys it, also what is answered on this machine. From any
/// thread.
class Network {
public:
    static Network& Get();

    NetworkState State() const { return state; }
    void SetState(NetworkState next) { state = next; }

    /// Takes as long as so many bytes are on their way, in seconds of the clock. `onPart` hears how much of them has
    /// arrived, from 0 to 1, and may end it with false. True when everything has arrived; throws NetworkError.
    bool Carry(uint64_t bytes, const std::function<bool(float part)>& onPart = {}) const;

    // How slow a slow one is.

    static constexpr double secondsToAnswer = 0.5; ///< until the first byte
    static constexpr double bytesPerSecond = 200'000;

private:
    std::atomic<NetworkState> state = NetworkState::On;
};

} // namespace engine
