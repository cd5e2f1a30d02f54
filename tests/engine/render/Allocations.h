#pragma once

#include <atomic>
#include <cstddef>

/// Number of memory allocations in this program so far.
extern std::atomic<size_t> allocations;
