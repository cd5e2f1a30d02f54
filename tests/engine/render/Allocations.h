#pragma once

#include <atomic>
#include <cstddef>

/// How often this program has taken memory so far.
extern std::atomic<size_t> allocations;
