#pragma once

#include <vector>

namespace lorvex {

/// Fraction of the latest windows for which a condition held.
class RecentShare {
public:
    explicit RecentShare(int windows) : flags(windows) {}

    void Add(bool applies) {
        count += int(applies) - int(flags[next]);
        flags[next] = applies;
        next = (next + 1) % flags.size();
    }

    /// Windows that haven't come yet count as false.
    double Value() const { return double(count) / double(flags.size()); }

private:
    std::vector<bool> flags;
    size_t next = 0;
    int count = 0;
};

} // namespace lorvex
