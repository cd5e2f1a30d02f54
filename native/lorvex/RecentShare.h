#pragma once

#include <vector>

namespace lorvex {

/// Computes the fraction of the latest analysis windows in which a condition was true.
class RecentShare {
public:
    explicit RecentShare(int windows) : flags(windows) {}

    void Add(bool applies) {
        count += int(applies) - int(flags[next]);
        flags[next] = applies;
        next = (next + 1) % flags.size();
    }

    /// Returns the fraction of the latest analysis windows for which Add() received true, 0..1. Windows that haven't
    /// been added yet count as false.
    double Value() const { return double(count) / double(flags.size()); }

private:
    std::vector<bool> flags;
    size_t next = 0;
    int count = 0;
};

} // namespace lorvex
