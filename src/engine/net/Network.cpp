#include "engine/net/Network.h"

#include "engine/core/Clock.h"

#include <algorithm>

namespace engine {

Network& Network::Get() {
    static auto* network = new Network;
    return *network;
}

bool Network::SimulateTransfer(uint64_t bytes, const std::function<bool(float fraction)>& onProgress) const {
    constexpr double pollInterval = 0.05;
    const auto& clock = Clock::Get();
    const double firstByte = clock.Seconds() + slowResponseDelay;
    for (;; clock.Sleep(pollInterval)) {
        const NetworkState now = state;
        if (now == NetworkState::Off)
            throw NetworkError();
        const double arrived = std::max(0.0, clock.Seconds() - firstByte) * slowBytesPerSecond;
        if (now == NetworkState::On || arrived > double(bytes))
            return true;
        if (onProgress && !onProgress(float(arrived / std::max(1.0, double(bytes)))))
            return false;
    }
}

} // namespace engine
